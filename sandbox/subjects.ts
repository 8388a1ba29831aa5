import { accounts } from './accounts';
import { conversations } from './conversations';
import { dictionary } from './dictionary';
import { general } from './general';
import { homework } from './homework';
import { plans } from './plans';
import { practicePlan } from './practicePlan';
import { profile } from './profile';
import { rankings } from './rankings';
import { rooms } from './rooms/rooms';
import { speech } from './speech';
import { study } from './study';

/** All that the service knows. */
export const subjects = [
  general,
  accounts,
  homework,
  speech,
  profile,
  dictionary,
  plans,
  practicePlan,
  rankings,
  conversations,
  study,
  rooms,
] as const;

type ControlsOf<Begin> = Begin extends (...given: never[]) => { controls: infer Controls } ? Controls : never;
type AllOf<One> = (One extends unknown ? (one: One) => void : never) extends (all: infer All) => void
  ? All
  : never;

/** What a test may do to the subjects. */
export type SubjectControls = AllOf<ControlsOf<(typeof subjects)[number]>>;
