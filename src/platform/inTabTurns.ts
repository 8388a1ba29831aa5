/**
 * Does work that must not go on twice at a time, though a browser may show the app in several tabs. On a phone there
 * is only one.
 */
export const inTabTurns = <T>(name: string, work: () => Promise<T>): Promise<T> =>
  globalThis.navigator?.locks ? navigator.locks.request(name, work) : work();
