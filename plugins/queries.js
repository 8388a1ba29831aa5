const { withAndroidManifest } = require('expo/config-plugins');

/** Android denies that anything opens an address, unless the manifest names how it begins. */
module.exports = (config, { schemes }) =>
  withAndroidManifest(config, (project) => {
    const { queries } = project.modResults.manifest;
    const known = JSON.stringify(queries);
    for (const scheme of schemes.filter((name) => !known.includes(`"android:scheme":"${name}"`)))
      queries.push({
        intent: [
          {
            action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
            data: [{ $: { 'android:scheme': scheme } }],
          },
        ],
      });
    return project;
  });
