import type { OneTab } from './types';

const NAME = 'the tab that works';
/** A tab that the browser has put to sleep can't answer. */
const PATIENCE = 10_000;

function signal() {
  let give = () => {};
  const given = new Promise<void>((resolve) => {
    give = resolve;
  });
  return { given, give };
}

const [begun, asked, left] = [signal(), signal(), signal()];
const never = new Promise<void>(() => {});
let hasBegun = false;
let isOver = false;

/** The browser lets one tab at a time do this, until its promise completes or the tab is gone. */
const work = () => {
  hasBegun = true;
  begun.give();
  return left.given;
};

async function takeTurn() {
  const { locks } = navigator;
  const others = new BroadcastChannel(NAME);
  others.onmessage = asked.give;
  others.postMessage('May I?');
  try {
    await locks.request(NAME, { signal: AbortSignal.timeout(PATIENCE) }, work).catch((error) => {
      // Older browsers give the end of patience the same name as the loss of the turn.
      if (!hasBegun) return locks.request(NAME, { steal: true }, work);
      throw error;
    });
  } catch (error) {
    if ((error as Error).name === 'SecurityError') throw error;
    isOver = true;
    // Another tab has lost its patience with this one. Or there is none: Safari keeps a page for "back", but not its turn.
    const { held = [] } = await locks.query();
    if (hasBegun && !held.some(({ name }) => name === NAME)) return location.reload();
  }
  others.close();
  asked.give();
}

// Pages without a secure connection, or that may store nothing, can't know of each other.
if (globalThis.navigator?.locks) takeTurn().catch(begun.give);
else begun.give();

export const oneTab = {
  turn: () => (isOver ? never : begun.given),
  asked: asked.given,
  leave: () => {
    isOver = true;
    left.give();
  },
  takeBack: () => location.reload(),
} satisfies OneTab;
