/** Whether a teacher judges the answers of a unit, by the unit's code. */
export function isSubjective(unitCode: string | null | undefined): boolean {
  return Boolean(unitCode?.startsWith('PS'));
}
