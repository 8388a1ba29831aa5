import { appLife } from '#/platform/appLife';

/** Says when a player has to run: it was told to, and the app is at the front. */
export function atTheFront(run: (isRunning: boolean) => void) {
  let isWanted = false;
  const follow = () => run(isWanted && appLife.state() === 'active');
  const stopListening = appLife.onChange(follow);
  const want = (wanted: boolean) => {
    isWanted = wanted;
    follow();
  };
  return { play: () => want(true), pause: () => want(false), isWanted: () => isWanted, stopListening };
}
