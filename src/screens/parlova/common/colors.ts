/** From left to right. */
export const GRADIENTS = {
  green: ['#26d07b', '#a4e348'],
  blue: ['#363db2', '#6574de'],
  orange: ['#f5d208', '#f58305'],
} as const;

export const colors = {
  /** Over the cards; it fades into the ground. */
  sky: '#b7d4f2',
  goal: '#9bd0fd',
  completion: '#f4d408',
  chosen: '#c3c3c3',
  disabled: { ground: '#dfdfdf', text: '#5f5f5f' },
  day: { free: '#ffffff', todo: '#5175fd', done: '#55e29c', missed: '#f65e76' },
  /** The names of the days' colours, on the night's ground. */
  legend: { green: '#81ecb3', red: '#fa6870', blue: '#8ba6ff' },
};
