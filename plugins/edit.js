/**
 * Changes a generated file: `changes` are pairs of what the template has and what stands there instead. What an earlier
 * run has changed stays. A template that no longer fits ends the run, or only a phone would show it.
 */
module.exports = (file, changes) => {
  for (const [old, text] of changes) {
    if (file.contents.includes(text)) continue;
    if (!file.contents.includes(old)) throw new Error(`${file.path} no longer has these lines:\n${old}`);
    file.contents = file.contents.replace(old, () => text);
  }
};
