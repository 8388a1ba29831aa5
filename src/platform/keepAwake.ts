import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let last = Promise.resolve();

/**
 * Keeps the screen lit, or lets it sleep again. A browser's lock is lost when another one is taken, and then never
 * released: so the old one goes first. Where nothing is locked, or no lock is given, that is no harm.
 */
export const keepAwake = (isLit: boolean) => {
  last = last
    .then(() => deactivateKeepAwake())
    .catch(() => {})
    .then(() => (isLit ? activateKeepAwakeAsync() : undefined))
    .catch(() => {});
};
