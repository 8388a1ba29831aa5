/** Whether a teacher judges the answers of a unit, by the unit's code. */
export function isSubjective(unitCode: string | null | undefined): boolean {
  return Boolean(unitCode?.startsWith('PS'));
}

const SPOKEN_UNITS = ['POKA1', 'POKA2', 'POKA3', 'POKA4', 'PSKA1'];

/** Whether a unit is done by speaking: its recordings are evaluated, now or once there is a network. */
export function isSpoken(unitCode: string | null | undefined): boolean {
  return SPOKEN_UNITS.includes(unitCode ?? '');
}
