import type { TextStyle } from 'react-native';

/** Of what records and shows speech. */
export const colors = {
  good: '#66bb6a',
  medium: '#ffb300',
  bad: '#e53935',
  /** Nothing is known yet. */
  plain: '#777777',

  /** The sign on the record button, and the ring around it. */
  microphone: '#0d3a16',
  halo: '#e3f3e4',
  /** On the dark panel of a running recording. */
  live: '#fc5006',
  /** Keeps a white sign legible on a bright disc. */
  glow: 'rgba(0,0,0,0.6)',

  /** A score on night blue: from 70 on, and below. */
  score: '#ffe005',
  lowScore: '#fa6625',

  /** What was heard, character by character. */
  matched: '#0044fe',
  replaced: '#ff4b4c',
  inserted: '#ff8900',
  missing: '#e53935',

  /** Who speaks in a dialogue, from A to O, and every one of them. */
  roles: [
    ...['#e75e58', '#4380d1', '#57be69', '#eca150', '#ee7f9a', '#edc438', '#34cef4', '#b45cd5'],
    ...['#ffc64c', '#2ad5a7', '#6250f4', '#f47b30', '#36add1', '#c8d52e', '#fe81db'],
  ],
  allRoles: '#8156e0',
  onRole: '#ffffff',
  /** Over the badge of who doesn't speak now, and around that of who does. */
  pale: 'rgba(255,255,255,0.4)',
  turn: '#242424',
};

/** The name on a badge, by its length. */
export const roleTexts: TextStyle[] = [
  { fontSize: 14, lineHeight: 18 },
  { fontSize: 12, lineHeight: 16 },
  { fontSize: 9, lineHeight: 12 },
  { fontSize: 11, lineHeight: 14 },
];
