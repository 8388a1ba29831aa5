// Browsers compile a script beside the main thread while it loads, but most functions in it only when they are called,
// on the main thread. The start calls a good part of the toolkit: in a script of its own, which V8 is told to compile as
// a whole, that is done ahead.
const { createHash } = require('node:crypto');

const AHEAD = '//# allFunctionsCalledOnLoad\n';
const TOOLKIT =
  /\/node_modules\/(react|react-dom|scheduler|react-native-web|i18next|react-i18next|redux|react-redux)\//;

/** Takes the toolkit, and whatever stands before the first module, out of the main script. Gives the new script. */
function takeToolkit(main, idOf) {
  const { filename, source, metadata } = main;
  const ids = new Set(metadata.modulePaths.filter((path) => TOOLKIT.test(path)).map(idOf));
  const idIn = (statement) => Number(/,(\d+),\[[\d,]*\]\);\s*$/.exec(statement)?.[1]);
  const isTaken = (statement) => !statement.startsWith('__d(') || ids.has(idIn(statement));
  const statements = source.split(/^(?=__d\()/m);
  const toolkit = AHEAD + statements.filter(isTaken).join('');
  const name = `toolkit-${createHash('md5').update(toolkit).digest('hex')}.js`;
  const script = {
    ...main,
    filename: filename.replace(/[^/]+$/, name),
    source: toolkit,
    metadata: { ...metadata, modulePaths: [] },
  };
  main.source = statements.filter((statement) => !isTaken(statement)).join('');
  main.metadata = { ...metadata, requires: [...metadata.requires, script.filename] };
  return script;
}

/** Exports for the browser get the toolkit's script. With source maps nothing is moved: they go by lines. */
exports.withToolkitApart = (serialize) => async (entry, preModules, graph, options) => {
  const output = await serialize(entry, preModules, graph, options);
  const mayCut = graph.transformOptions.platform === 'web' && options.serializerOptions?.splitChunks;
  const { artifacts = [] } = output;
  const main = artifacts.find(({ type, metadata }) => type === 'js' && metadata.modulePaths.includes(entry));
  if (!mayCut || !main || artifacts.some(({ type }) => type === 'map')) return output;
  return { ...output, artifacts: [takeToolkit(main, options.createModuleId), ...artifacts] };
};
