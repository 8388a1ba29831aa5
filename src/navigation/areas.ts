import { Logger } from '#/common/Logger';
import { type Late, late } from '#/common/late';
import { TICK } from '#/common/utils/waiting';
import { fetchIcons } from '#/platform/icons';
import { network } from '#/platform/network';
import { pinyin } from '#/platform/pinyin';
import { isStarting, onceStarted } from './afterStart';
import type { RouteName } from './routeNames';
import type { Screens } from './Scene';

// Each is a script of its own. What two of them use, and the start doesn't, comes with the start all the same: so areas
// that have much in common share a script, such as all that show exercises.
const study = late(() => import('./areas/study'));
const account = late(() => import('./areas/account'));
const conversation = late(() => import('./areas/conversation'));
const plazzo = late(() => import('./areas/plazzo'));

type AreaOf<Name extends string> = Name extends `screens.${infer Area}.${string}` ? Area : never;
type Areas = { [Area in AreaOf<RouteName> | 'example' | 'gallery']: Late<{ screens: Screens<Area> }> };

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

/**
 * Fetches all that the start has left out, once the first screen has come: it opens at once then, and without a network.
 * What fails is tried again until it comes: a student who goes offline later needs it. Gives the operation that ends it.
 */
export function fetchRest(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  let isOver = false;
  const fetch = async () => {
    await fetchIcons();
    await study.fetch();
    await pinyin.ready();
    for (const area of [account, conversation, plazzo]) await area.fetch();
  };
  const fetchIn = (wait: number) => {
    clearTimeout(timer);
    if (isOver) return;
    timer = setTimeout(() => {
      fetch().catch((error) => {
        Logger.log(error);
        fetchIn(TICK);
      });
    }, wait);
  };
  const fetchSoon = () => fetchIn(QUIET);
  const stops = [
    onceStarted(fetchSoon),
    network.onChange((isConnected) => {
      if (isConnected && !isStarting()) fetchSoon();
    }),
    () => {
      isOver = true;
      clearTimeout(timer);
    },
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
