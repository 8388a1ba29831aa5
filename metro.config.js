const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when something of it is first used: the start doesn't grow with the number of screens.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

config.transformer.babelTransformerPath = require.resolve('./scripts/metroTransformer.js');

// A release build writes the settings into the modules, so they belong to the key of its cache.
if (process.env.NODE_ENV === 'production')
  config.cacheVersion = JSON.stringify(
    Object.entries(process.env)
      .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
      .sort(),
  );

module.exports = config;
