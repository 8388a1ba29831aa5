const { withAppDelegate, withInfoPlist } = require('expo/config-plugins');

const edit = require('./edit');

const CLASS = 'class AppDelegate: ExpoAppDelegate';
const WINDOW = `#if os(iOS) || os(tvOS)
    window = UIWindow(frame: UIScreen.main.bounds)
    factory.startReactNative(
      withModuleName: "main",
      in: window,
      launchOptions: launchOptions)
#endif
`;

/**
 * Built with Xcode 27, an app ends at its start unless its window belongs to a scene. Expo has the class for that, and its
 * templates use it from version 58 on.
 */
module.exports = (config) => {
  const withScene = withInfoPlist(config, (project) => {
    project.modResults.UIApplicationSceneManifest = {
      UIApplicationSupportsMultipleScenes: false,
      UISceneConfigurations: {
        UIWindowSceneSessionRoleApplication: [
          { UISceneConfigurationName: 'Default', UISceneDelegateClassName: 'EXExpoAppSceneDelegate' },
        ],
      },
    };
    return project;
  });
  return withAppDelegate(withScene, (project) => {
    edit(project.modResults, [
      [`${CLASS} {\n`, `${CLASS}, ExpoReactNativeFactoryProvider {\n`],
      [WINDOW, '    // The scene makes the window, and starts React Native in it.\n'],
    ]);
    return project;
  });
};
