/** How long the app's store takes with much in it, against the same work without it. */
export async function measureStore({ pages }) {
  pages.create('work', () => {}, { bundle: 'work.js' });
  const work = await pages.open('work');
  return [
    {
      columns: ['app', 'without it'],
      rows: [
        ['Dispatch with 60 screens and 200 assignments', 'ms', [work.dispatch, work.plainDispatch]],
        ['Saving 200 assignments', 'ms', [work.save, work.plainSave]],
        ['  longest step of the script thread', 'ms', [work.longestStep]],
        ['Saving one of them', 'ms', [work.saveOne, work.plainSave]],
        ['Converting the keys of 1 MB, against parsing it', 'ms', [work.convertKeys, work.parse]],
      ],
    },
  ];
}
