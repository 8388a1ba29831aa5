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
  /** Over a room that doesn't let one in yet. */
  waiting: 'rgba(0,0,0,0.5)',
};
