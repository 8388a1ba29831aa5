export const colors = {
  /** What a room is for. */
  talk: '#f3ca30',
  pk: '#fa7d9f',
};
