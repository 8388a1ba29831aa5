const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins');

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles;

/** What the system may not do to what the app draws, with the first version of Android that would. */
const REFUSED = {
  // Some makers' phones that are set to dark turn an app's colours round: texts vanish, and marks lose their colour.
  'android:forceDarkAllowed': '29',
  // React Native measures how far letters advance. Where lines break by how far they reach, a last word may find no room.
  // Its version 0.89 refuses that itself.
  'android:useBoundsForWidth': '35',
};

module.exports = (config) =>
  withAndroidStyles(config, (project) => {
    const parent = getAppThemeGroup();
    for (const [name, targetApi] of Object.entries(REFUSED))
      assignStylesValue(project.modResults, { add: true, parent, name, value: 'false', targetApi });
    return project;
  });
