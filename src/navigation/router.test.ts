import { expect, test } from 'vitest';

import type { RouteName } from './routeNames';
import {
  back,
  close,
  type NavigationAction,
  type NavigationState,
  navigate,
  navigationReducer,
  reset,
  setParams,
} from './router';

const run = (...actions: NavigationAction[]) =>
  actions.reduce<NavigationState>(navigationReducer, navigationReducer({}, { type: 'start' }));

/** The open screens with their parameters, and the tab that would show. */
const told = ({ appNav, mainNav }: NavigationState) => {
  const name = ({ routeName, params }: (typeof appNav.routes)[number]) =>
    routeName.replace('screens.', '') + (params ? JSON.stringify(params) : '');
  expect(appNav.index).toBe(appNav.routes.length - 1);
  const tab = mainNav.routes[mainNav.index];
  return `${appNav.routes.map(name).join(' ')} | ${tab && name(tab)}`;
};

const main = 'navigators.main';
const list = 'screens.homework.newlist';
const me = 'screens.me.default';
const chat = 'screens.conversation.chat';
const about = 'screens.me.about';
const rooms = 'screens.plazzo.default';
const room = 'screens.plazzo.room';

test.each([
  ['starts on the first route', [], 'default | homework.default'],
  ['opens screens', [navigate(chat, { a: 1 })], 'default conversation.chat{"a":1} | homework.default'],
  [
    'returns to an open screen and leaves those above it',
    [navigate(chat, { a: 1 }), navigate(about), navigate(chat, { b: 2 })],
    'default conversation.chat{"a":1,"b":2} | homework.default',
  ],
  [
    'opens over a live room what lies below it',
    [navigate(chat, { a: 1 }), navigate(rooms), navigate(room), navigate(chat, { b: 2 })],
    'default plazzo.default plazzo.room conversation.chat{"b":2} | homework.default',
  ],
  [
    'leaves a live room for another one',
    [navigate(rooms), navigate(room), navigate(chat), navigate(rooms)],
    'default plazzo.default | homework.default',
  ],
  ['selects a tab', [reset(main), navigate(list, { a: 1 })], `${main} | homework.newlist{"a":1}`],
  ['returns to a tab from above', [reset(main), navigate(about), navigate(me)], `${main} | me.default`],
  ['opens the me screen where there are no tabs', [navigate(me)], 'default me.default | homework.default'],
  ['brings the tabs along with a tab', [navigate(list)], `default ${main} | homework.newlist`],
  [
    'starts the tabs afresh after a reset',
    [reset(main), navigate(me), reset(main)],
    `${main} | homework.default`,
  ],
  ['starts the tabs afresh once left', [navigate(list), back()], 'default | homework.default'],
  ['goes back, never past the first screen', [navigate(chat), back(), back()], 'default | homework.default'],
  [
    'leaves a screen with all above it',
    [navigate(chat), navigate(about), back(`${chat}-1`)],
    'default | homework.default',
  ],
  [
    'closes screens below others',
    [navigate(about), navigate(chat), close([about, list]), close([chat]), navigate(chat), close([about])],
    'default conversation.chat | homework.default',
  ],
  ['leaves no way back after a reset', [navigate(chat), reset(about), back()], 'me.about | homework.default'],
  [
    'changes parameters of one screen or tab',
    [navigate(chat), setParams(`${chat}-1`, { a: 1 }), setParams(me, { b: 2 })],
    'default conversation.chat{"a":1} | homework.default',
  ],
  [
    'ignores unknown names and keys',
    [navigate('nowhere' as RouteName), back('x')],
    'default | homework.default',
  ],
])('navigation %s', (_does, actions, wanted) => {
  expect(told(run(...actions))).toBe(wanted);
});
