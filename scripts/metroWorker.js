// Expo's own worker, but a module that is imported by default, too, runs when it is first used. That needs exports
// that don't follow a variable; the few modules that change theirs later keep those that do.
const worker = require('@expo/metro-config/build/transform-worker/transform-worker');

const changesExports = (source) => /^export (let|var) /m.test(source);

exports.transform = (config, root, filename, data, options) =>
  worker.transform(config, root, filename, data, {
    ...options,
    customTransformOptions: {
      ...options.customTransformOptions,
      liveBindings: String(changesExports(data.toString())),
    },
  });
