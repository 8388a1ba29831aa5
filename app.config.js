const iosWithout = require('./plugins/iosWithout');
const jpush = require('./plugins/jpush');
const withoutNotices = require('./plugins/withoutNotices');
const withoutTracking = require('./plugins/withoutTracking');

const env = process.env;

/**
 * Code that is loaded later runs only when its signature fits the certificate: without an address or without a
 * certificate there are no updates.
 */
const updates =
  env.UPDATES_URL && env.UPDATES_CERTIFICATE
    ? {
        url: env.UPDATES_URL,
        checkAutomatically: 'NEVER',
        codeSigningCertificate: env.UPDATES_CERTIFICATE,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      }
    : { enabled: false };

/** The page of the service whose links open the app. */
const host = env.EXPO_PUBLIC_SERVICE?.startsWith('https://') && new URL(env.EXPO_PUBLIC_SERVICE).host;
const linked = [
  host,
  env.EXPO_PUBLIC_WECHAT_UNIVERSAL_LINK && new URL(env.EXPO_PUBLIC_WECHAT_UNIVERSAL_LINK).host,
].filter(Boolean);

const googleId = env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID?.replace('.apps.googleusercontent.com', '');

// Its kit ends the app at the start when it finds no number at all.
const facebookId = env.FACEBOOK_APP_ID || '0';

/** What differs from one build to the next comes from the environment; all else stands in app.json. */
module.exports = ({ config }) => ({
  ...config,
  updates,
  scheme: [config.scheme, env.EXPO_PUBLIC_WECHAT_APP_ID].filter(Boolean),
  ios: {
    ...config.ios,
    // For an empty list, too, the app would have to be signed, even for a simulator.
    ...(linked.length > 0 && { associatedDomains: [...new Set(linked)].map((name) => `applinks:${name}`) }),
  },
  android: {
    ...config.android,
    intentFilters: host
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            category: ['BROWSABLE', 'DEFAULT'],
            data: { scheme: 'https', host, pathPrefix: '/CallUpApp.aspx' },
          },
        ]
      : [],
  },
  plugins: [
    // What comes first runs last.
    ...(env.EXPO_PUBLIC_ONESIGNAL_APP_ID ? [] : [withoutNotices]),
    ...(env.FACEBOOK_APP_ID ? [] : [withoutTracking]),
    ...config.plugins,
    [
      iosWithout,
      {
        packages: [
          // Its kit has no code for the simulators of Macs with Apple's own processor: the build would end there.
          ...(env.EXPO_PUBLIC_WECHAT_APP_ID ? [] : ['expo-native-wechat']),
          // It starts Facebook's kit with the app, whatever is set below, and Facebook hears of it. The kit itself stays.
          ...(env.FACEBOOK_APP_ID ? [] : ['react-native-fbsdk-next']),
          // It ends an app that asks whether it may track without saying why.
          ...(env.FACEBOOK_APP_ID ? [] : ['expo-tracking-transparency']),
        ],
      },
    ],
    [jpush, { appKey: env.JPUSH_APP_KEY ?? '' }],
    [
      'react-native-fbsdk-next',
      {
        appID: facebookId,
        clientToken: env.FACEBOOK_CLIENT_TOKEN || '0',
        displayName: config.name,
        scheme: `fb${facebookId}`,
        // It starts with the first sign-in by Facebook.
        isAutoInitEnabled: false,
        autoLogAppEventsEnabled: false,
        advertiserIDCollectionEnabled: false,
        iosUserTrackingPermission: false,
      },
    ],
    ...(googleId
      ? [
          [
            '@react-native-google-signin/google-signin',
            { iosUrlScheme: `com.googleusercontent.apps.${googleId}` },
          ],
        ]
      : []),
  ],
});
