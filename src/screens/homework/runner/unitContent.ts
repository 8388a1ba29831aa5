import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { readUnit } from '#/services/homework/OfflineDataLoader';
import type { UserHomeworkUnit } from '#/services/homework/store/types';

/** Gives the exercise that is shown first its content. The others get theirs in turn. */
export async function readFirst(units: UserHomeworkUnit[]): Promise<UserHomeworkUnit[]> {
  const first = units.find(({ endOn }) => !endOn);
  const data = first && (await readUnit(first));
  return units.map((unit) => (unit === first ? { ...unit, data } : unit));
}

/** For the step of a runner that leads to another exercise. */
export const readNext = (
  { unit }: { unit: UserHomeworkUnit },
  onSuccess: OnSuccess<unknown>,
  onFailure: OnFailure,
) => void readUnit(unit).then(onSuccess, onFailure);
