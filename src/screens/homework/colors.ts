export const colors = {
  /** The cards of the home tab: the ground from left to right while something waits, else the frame and its disc. */
  homework: { waiting: ['rgb(252, 177, 12)', 'rgb(244, 207, 78)'], done: '#6AE455' },
  reply: { waiting: ['rgb(132, 105, 232)', 'rgb(215, 166, 247)'], done: '#FFB72E' },
  review: { waiting: ['rgb(250, 69, 76)', 'rgb(252, 84, 110)'], done: '#21A9E5' },
  gauge: { filled: '#FFD648', empty: '#f2f2f2' },
} as const;
