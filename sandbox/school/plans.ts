import { addDays, type Day, today } from '../../src/common/utils/days';

type Plan = { id: string; startOn: Day; endOn?: Day; isOver?: boolean };

export type StudyPlan = Plan & {
  /** How many times a week, and minutes each time. */
  frequency: number;
  duration: number;
  completion?: string;
};

export type RewardPlan = Plan & {
  /** 0: every task, 1: week, 2: month, 3: season, 4: year. */
  rewardCycle: number;
  rewardData: string;
  /** How many tasks were done for it. */
  amount?: number;
  rewards: Reward[];
};

export type Reward = { id: string; addedOn: Day; isRedeemed: boolean };

/** So many days from today on, or back to the past. */
const inDays = (days: number) => addDays(today(), days);

/** The plans of the student who has been here for a while. */
export const studyPlans = (): StudyPlan[] => [
  { id: 'study1', frequency: 5, duration: 20, startOn: inDays(-14) },
  { id: 'study2', frequency: 3, duration: 40, startOn: inDays(-35), endOn: inDays(100) },
  {
    id: 'study3',
    frequency: 7,
    duration: 20,
    startOn: inDays(-63),
    endOn: inDays(-36),
    isOver: true,
    completion: '86%',
  },
  {
    id: 'study4',
    frequency: 3,
    duration: 60,
    startOn: inDays(-112),
    endOn: inDays(-64),
    isOver: true,
    completion: '',
  },
];

/** Won every so many days until the plan ended. The latest come first, and two of them are still to be redeemed. */
const won = (plan: string, amount: number, end: number, every: number): Reward[] =>
  Array.from({ length: amount }, (_, i) => ({
    id: `${plan}-${i}`,
    addedOn: inDays(end - i * every),
    isRedeemed: i > 1,
  }));

const past = (id: string, rewardCycle: number, rewardData: string, amount: number, rewards: Reward[]) => ({
  id,
  rewardCycle,
  rewardData,
  amount,
  rewards,
  startOn: inDays(-200),
  endOn: inDays(-21),
  isOver: true,
});

export const rewardPlans = (): RewardPlan[] => [
  {
    id: 'reward1',
    rewardCycle: 1,
    rewardData: 'An evening at the cinema',
    startOn: inDays(-14),
    rewards: [],
  },
  {
    id: 'reward2',
    rewardCycle: 3,
    rewardData: 'New roller skates',
    startOn: inDays(-35),
    endOn: inDays(100),
    rewards: [],
  },
  past('reward3', 1, 'An ice cream', 34, won('reward3', 12, -21, 7)),
  past('reward4', 0, 'Ten minutes more in the evening', 7, won('reward4', 7, -23, 3)),
  past(
    'reward5',
    2,
    'A weekend at the lake with Grandpa, his old boat and as many pancakes as fit into a rucksack',
    41,
    won('reward5', 4, -30, 30),
  ),
  past('reward6', 4, 'A journey to Chengdu', 0, []),
];
