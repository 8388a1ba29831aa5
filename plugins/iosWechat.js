const { withPodfile } = require('expo/config-plugins');

const edit = require('./edit');

const ALL = '  use_expo_modules!\n';
const WITHOUT = "  use_expo_modules!(exclude: ['expo-native-wechat'])\n";

/** WeChat's kit has no code for the simulators of Macs with Apple's own processor: the build would end there. */
module.exports = (config, { isUsed }) =>
  withPodfile(config, (project) => {
    edit(project.modResults, [isUsed ? [WITHOUT, ALL] : [ALL, WITHOUT]]);
    return project;
  });
