import { awaitTouchable, countEvaluated } from './inPage.mjs';
import { createDevices } from './phones.mjs';
import { CLOCKS, ratios, readClocks } from './table.mjs';

const RUNS = 9;
const SLOW_RUNS = 3;
/** The splash lets itself be seen for so long, in ms, whatever the computer. The main thread rests meanwhile. */
const SPLASH = [50, 0, 50];

/** How long the app takes to start, and how much of its code runs until then. */
export async function measureStarts({ browser, school, pages, students }) {
  const devices = await createDevices(browser, school.url, students);
  const starts = [
    { name: 'blank', selector: '[role=button]', bundle: 'blank.js' },
    { name: 'signIn', selector: '[role=button]', device: devices.signedOut },
    { name: 'tabs', selector: '[role=tab]', device: devices.signedIn },
    { name: 'fullTabs', selector: '[role=tab]', device: devices.full },
  ];
  const code = [];
  for (const { name, ...options } of starts) {
    pages.create(name, awaitTouchable, options);
    pages.create(`${name}Code`, countEvaluated, options);
    code.push(await pages.open(`${name}Code`));
  }

  /** In turns, so that a busy moment of the computer meets all of them. */
  const run = (times, rate) =>
    pages.trace(async () => {
      for (let i = 0; i < times; i++) for (const { name } of starts) await pages.open(name, rate);
    });
  const usual = await run(RUNS, 1);
  const slow = await run(SLOW_RUNS, 4);
  const [blank, signIn, tabs, fullTabs] = starts.map((_, start) => {
    const ofStart = (readings) => readings.filter((_, i) => i % starts.length === start);
    return readClocks(ofStart(usual), ofStart(slow));
  });
  const own = (start) => start.map((value, i) => (value - blank[i] - SPLASH[i]) / blank[i]);

  return [
    {
      columns: CLOCKS,
      rows: [
        ['Start of a blank app', 'ms', blank],
        ['Start until the sign-in screen can be touched', 'ms', signIn],
        ['  own time, in blank starts', '×', own(signIn), 2.1],
        ['Start until the tabs can be touched', 'ms', tabs],
        ['  own time, in blank starts', '×', own(tabs), 2.1],
        ['The same with 200 homeworks and 2,000 files', 'ms', fullTabs],
        ['  against an empty device', '×', ratios(fullTabs, tabs), 1.1],
      ],
    },
    {
      columns: ['app', 'blank app'],
      rows: [
        ['Code that runs before the sign-in screen', 'KB', [code[1], code[0]]],
        ['Code that runs before the tabs', 'KB', [code[2], code[0]]],
      ],
    },
  ];
}
