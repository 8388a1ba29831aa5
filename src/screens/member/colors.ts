export const colors = {
  /** A study task of this week, done or still to come. */
  star: { lit: '#ff9966', unlit: '#c9c9c9' },
};
