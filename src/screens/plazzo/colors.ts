export const colors = {
  /** What a room is for. */
  talk: '#f3ca30',
  pk: '#fa7d9f',
  /** Over a room. */
  header: '#303537',
  /** In the chat's own lines. */
  chat: { name: '#444444', message: 'rgba(255,255,255,0.8)', letters: '#fff' },
  /** On a camera's picture. */
  seat: {
    free: '#e3e6ea',
    ground: 'rgba(0,0,0,0.5)',
    off: '#f5a9a3',
    loud: '#5fe07a',
  },
  /** Who has launched a battle, and who has accepted it. */
  role: ['#fcd933', '#2fe7fe'],
  /** The dialogue of a battle. */
  battle: {
    title: '#1d2124',
    quiet: '#bfc0c1',
    roles: [
      { bubble: '#666666', base: '#fff', spoken: '#f9e536', done: '#aeb32b', pending: '#bfc0c1' },
      { bubble: '#aae87f', base: '#000', spoken: '#fc0d1b', done: '#e46837', pending: '#30761d' },
    ],
  },
  /** How it has ended. */
  result: {
    top: '#4f2986',
    bottom: '#221d3f',
    panel: 'rgba(255,255,255,0.1)',
    perfect: '#fdaf2c',
    lost: '#fc2506',
    heard: '#66bb6a',
    nothing: '#e53935',
  },
  /** Over a room that doesn't let one in yet. */
  waiting: 'rgba(0,0,0,0.5)',
};
