/** Whether a teacher judges the answers of a unit, by the unit's code. */
export function isSubjective(unitCode: string | null | undefined): boolean {
  return Boolean(unitCode?.startsWith('PS'));
}

/** The units that are done by speaking, each with what is said: their recordings are judged, now or once there is a network. */
const SPOKEN_UNITS = {
  POKA1: 'dialogue',
  POKA2: 'text',
  POKA3: 'sentence',
  POKA4: 'word',
  /** The student makes up his turns. */
  PSKA1: 'free dialogue',
} as const;

export type SpokenCode = keyof typeof SPOKEN_UNITS;
export type Spoken = (typeof SPOKEN_UNITS)[SpokenCode];

/** What is said in a unit; nothing where it isn't done by speaking. */
export const spokenIn = (unitCode: string | null | undefined): Spoken | undefined =>
  unitCode && Object.hasOwn(SPOKEN_UNITS, unitCode) ? SPOKEN_UNITS[unitCode as SpokenCode] : undefined;

export const isSpoken = (unitCode: string | null | undefined) => spokenIn(unitCode) !== undefined;
