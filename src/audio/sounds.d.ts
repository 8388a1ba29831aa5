declare module '*.wav' {
  const source: import('#/platform/player/types').OwnSound;
  export default source;
}
