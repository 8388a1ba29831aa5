// iPhones get their notices through OneSignal.
const androidOnly = { platforms: { ios: null } };

module.exports = { dependencies: { 'jpush-react-native': androidOnly, 'jcore-react-native': androidOnly } };
