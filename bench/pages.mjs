import { createServer } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

import { writePage } from './apps.mjs';
import { prepare } from './inPage.mjs';

/**
 * Opens pages in a browser that has never seen them. They aren't driven from here: with a debugger on a page, V8 reads
 * the whole script again at the first exception.
 */
export async function createPages(browser, folder, url) {
  const commands = await browser.newBrowserCDPSession();
  const listener = createServer(async (request, response) => {
    let text = '';
    for await (const part of request) text += part;
    response.end();
    listener.emit('result', JSON.parse(text));
  }).listen(0);
  await new Promise((done) => listener.once('listening', done));
  const tell = `tell = (result) => navigator.sendBeacon('http://localhost:${listener.address().port}', JSON.stringify(result))`;

  /** Slows the page's processor down, for which a session without a debugger will do. */
  async function slowDown(targetId, rate) {
    const { sessionId } = await commands.send('Target.attachToTarget', { targetId });
    const message = JSON.stringify({ id: 1, method: 'Emulation.setCPUThrottlingRate', params: { rate } });
    await commands.send('Target.sendMessageToTarget', { sessionId, message });
  }

  /** Writes a page that fills the device, then begins the work and the app, or another bundle. */
  function create(name, work, { selector = '', device = { texts: [], files: [] }, bundle }) {
    writePage(folder, `${name}-start`, `(${prepare})(${JSON.stringify(device)}, '/${name}.html')`, null);
    writePage(folder, name, `${tell}; (${work})('${selector}')`, bundle);
  }

  /** What the page tells. */
  async function open(name, rate = 1) {
    const { browserContextId } = await commands.send('Target.createBrowserContext');
    const result = new Promise((done) => listener.once('result', done));
    const { targetId } = await commands.send('Target.createTarget', {
      url: `${url}/${name}-start.html`,
      browserContextId,
      width: 390,
      height: 844,
    });
    if (rate > 1) await slowDown(targetId, rate);
    const answer = await Promise.race([result, wait(180_000)]);
    if (answer === undefined || typeof answer === 'string')
      throw new Error(`${name}: ${answer ?? 'no answer'}`);
    await commands.send('Target.disposeBrowserContext', { browserContextId });
    return answer;
  }

  /** What the browser notes of these categories while the work is done. */
  async function record(includedCategories, work) {
    const events = [];
    const collect = ({ value }) => events.push(...value);
    commands.on('Tracing.dataCollected', collect);
    await commands.send('Tracing.start', {
      transferMode: 'ReportEvents',
      traceConfig: { includedCategories },
    });
    await work();
    const complete = new Promise((done) => commands.once('Tracing.tracingComplete', done));
    await commands.send('Tracing.end');
    await complete;
    commands.off('Tracing.dataCollected', collect);
    return events;
  }

  /**
   * Does the work and tells, for each time a page has marked a begin and an end, how long that took, and how much of it
   * the main thread was at work, in ms.
   */
  async function trace(work) {
    const events = await record(['blink.user_timing'], work);
    const marks = events.filter(({ name }) => name === 'begin' || name === 'end').sort((a, b) => a.ts - b.ts);
    return marks.flatMap((end, index) => {
      const begin = marks[index - 1];
      if (end.name !== 'end' || begin?.name !== 'begin') return [];
      return [{ time: (end.ts - begin.ts) / 1000, thread: (end.tts - begin.tts) / 1000 }];
    });
  }

  /** How long each task of a page's main thread took between its last begin and end, in ms. */
  async function traceTasks(work) {
    const events = await record(['blink.user_timing', 'disabled-by-default-devtools.timeline'], work);
    const markOf = (wanted) => events.findLast(({ name, ph }) => name === wanted && ph !== 'M');
    const [begin, end] = [markOf('begin'), markOf('end')];
    return events
      .filter(
        ({ name, tid, pid, ts }) =>
          name === 'RunTask' && pid === begin.pid && tid === begin.tid && ts > begin.ts && ts < end.ts,
      )
      .map(({ dur = 0, tdur = 0 }) => ({ time: dur / 1000, thread: tdur / 1000 }));
  }

  return { create, open, trace, traceTasks, close: () => listener.close() };
}
