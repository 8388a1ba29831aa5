const { withPodfile } = require('expo/config-plugins');

const edit = require('./edit');

const LINE = /^ {2}use_expo_modules!.*\n/m;

/** Leaves out what Expo would link to the iPhones' app for these packages. */
module.exports = (config, { packages }) =>
  withPodfile(config, (project) => {
    const [line = '  use_expo_modules!\n'] = LINE.exec(project.modResults.contents) ?? [];
    const less = packages.length > 0 ? `(exclude: ${JSON.stringify(packages)})` : '';
    edit(project.modResults, [[line, `  use_expo_modules!${less}\n`]]);
    return project;
  });
