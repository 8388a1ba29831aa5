const { withAppBuildGradle } = require('expo/config-plugins');

const MARK = '// JPush';

/** JPush reads its key from Android's manifest, whose placeholders the app's build script fills in. */
module.exports = (config, { appKey }) =>
  withAppBuildGradle(config, (project) => {
    const script = project.modResults;
    const lines = script.contents.split('\n').filter((line) => !line.includes(MARK));
    const start = lines.findIndex((line) => line.trim() === 'defaultConfig {');
    if (start < 0) throw new Error('android/app/build.gradle has no place for the key of JPush');
    const values = { JPUSH_APPKEY: appKey, JPUSH_CHANNEL: 'default', JPUSH_PKGNAME: config.android.package };
    const placeholders = Object.entries(values).map(([name, value]) => `${name}: ${JSON.stringify(value)}`);
    lines.splice(start + 1, 0, `        manifestPlaceholders += [${placeholders.join(', ')}] ${MARK}`);
    script.contents = lines.join('\n');
    return project;
  });
