const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * `opens`: how the addresses begin that the app hands to others. Android denies that anything opens one that isn't named.
 * `survives`: changes of the phone over which Android would else draw the whole app anew, and lose half an exercise.
 */
module.exports = (config, { opens, survives }) =>
  withAndroidManifest(config, (project) => {
    const { queries } = project.modResults.manifest;
    const known = JSON.stringify(queries);
    for (const scheme of opens.filter((name) => !known.includes(`"android:scheme":"${name}"`)))
      queries.push({
        intent: [
          {
            action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
            data: [{ $: { 'android:scheme': scheme } }],
          },
        ],
      });

    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults).$;
    const changes = activity['android:configChanges'].split('|');
    activity['android:configChanges'] = [...new Set([...changes, ...survives])].join('|');
    return project;
  });
