/** The texts of the cycles in which a prize can be won. Every table of the reward screens has them. */
export const CYCLES = ['everyTask', 'everyWeek', 'everyMonth', 'everySeason', 'everyYear'] as const;

/** The place of a cycle in the list. */
export type RewardCycle = number;

/** A cycle that the app doesn't know has no name. */
export const nameCycle = (t: (key: (typeof CYCLES)[number]) => string, cycle: RewardCycle) => {
  const text = CYCLES[cycle];
  return text ? t(text) : '';
};
