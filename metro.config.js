const { getDefaultConfig } = require('expo/metro-config');

const { withToolkitApart } = require('./scripts/metroSerializer');

const config = getDefaultConfig(__dirname);

// A module runs when something of it is first used: the start doesn't grow with the number of screens.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

config.transformerPath = require.resolve('./scripts/metroWorker.js');
config.transformer.babelTransformerPath = require.resolve('./scripts/metroTransformer.js');
config.serializer.customSerializer = withToolkitApart(config.serializer.customSerializer);

// A release build writes the settings into the modules, so they belong to the key of its cache. So does the worker,
// which Metro leaves out: its name here changes with what it does.
const settings =
  process.env.NODE_ENV === 'production'
    ? Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    : [];
config.cacheVersion = JSON.stringify(['default imports on use', ...settings.sort()]);

module.exports = config;
