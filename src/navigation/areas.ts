import { type Late, late } from '#/common/late';
import { insist } from '#/common/utils/waiting';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { fetchIcons } from '#/platform/icons';
import { pinyin } from '#/platform/pinyin';
import { onceStarted } from './afterStart';
import type { RouteName } from './routeNames';
import type { AreaScreens } from './routes';
import type { Screens } from './Scene';

// Each is a script of its own. What two of them use, and the start doesn't, comes with the start all the same: so areas
// that have much in common share a script, such as all that show exercises.
const study = late(() => import('./areas/study'));
const account = late(() => import('./areas/account'));
const conversation = late(() => import('./areas/conversation'));
const plazzo = late(() => import('./areas/plazzo'));

type AreaOf<Name extends string> = Name extends `screens.${infer Area}.${string}` ? Area : never;
type Areas = { [Area in AreaOf<RouteName> | 'example' | 'gallery']: Late<{ screens: AreaScreens<Area> }> };

/** Where the screens stand that the start doesn't lead to, by the second part of their names. */
const areas: Areas = {
  account,
  admin: account,
  conversation,
  course: study,
  example: study,
  gallery: study,
  homework: study,
  me: account,
  member: study,
  message: conversation,
  network: conversation,
  offline: study,
  parlova: study,
  plazzo,
  review: study,
};

export const areaOf = (name: RouteName) =>
  areas[name.replace(/^screens\.|\..*/g, '') as keyof Areas] as Late<{ screens: Screens }>;

/** The first screen is drawn and has asked for what it shows. */
const QUIET = 1000;

async function fetchAll() {
  await fetchIcons();
  await study.fetch();
  await pinyin.ready();
  await PYIMEManager.fetchDictionary();
  for (const area of [account, conversation, plazzo]) await area.fetch();
}

/**
 * Fetches all that the start has left out, once the first screen has come: it opens at once then, and without a network.
 * What fails is tried again until it comes: a student who goes offline later needs it. Gives the operation that calls it
 * off.
 */
export function fetchRest(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const stop = onceStarted(() => {
    timer = setTimeout(() => void insist(fetchAll), QUIET);
  });
  return () => {
    stop();
    clearTimeout(timer);
  };
}
