const { withInfoPlist } = require('expo/config-plugins');

const TEXT = 'NSUserTrackingUsageDescription';

/** The App Store takes an app that says why it would track for one that does. */
module.exports = (config) => {
  for (const { ios } of Object.values(config.locales)) delete ios[TEXT];
  return withInfoPlist(config, (project) => {
    delete project.modResults[TEXT];
    return project;
  });
};
