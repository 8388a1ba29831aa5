import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** The system forgets such a wish now and then, so it is told again. */
const REMINDER = 20_000;

let wishes = 0;
let isLit = false;
let timer: ReturnType<typeof setInterval> | undefined;
let last = Promise.resolve();

/**
 * What is wanted by then counts: often one wish ends in the moment in which the next one begins. A browser's lock is lost
 * when another one is taken, and then never released: so the old one goes first. Where no lock is given, that is no harm.
 */
const follow = (isReminder = false) => {
  last = last.then(async () => {
    const isWanted = wishes > 0;
    if (isWanted === isLit && !isReminder) return;
    if (isLit) await deactivateKeepAwake().catch(() => {});
    if (isWanted) await activateKeepAwakeAsync().catch(() => {});
    isLit = isWanted;
  });
};

/** Keeps the screen lit until what it gives is called, and as long as somebody else wants it. */
export function keepAwake() {
  let isWished = true;
  wishes += 1;
  timer ??= setInterval(follow, REMINDER, true);
  follow();
  return () => {
    if (!isWished) return;
    isWished = false;
    wishes -= 1;
    if (wishes === 0) {
      clearInterval(timer);
      timer = undefined;
    }
    follow();
  };
}
