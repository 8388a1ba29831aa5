import {
  type OfflineStorageState,
  StatusEnum,
  TaskStatusEnum,
  type UserHomework,
  type UserHomeworkUnit,
} from './types';

// What everything that reads or changes the stored homework has in common. A changed record is a new one.

export const findUnit = (homework: UserHomework | undefined, unitId: unknown) =>
  homework?.units?.find(({ userHomeworkUnitId }) => userHomeworkUnitId === unitId);

export const changeUnit = (
  homework: UserHomework,
  unitId: unknown,
  change: (unit: UserHomeworkUnit) => Partial<UserHomeworkUnit>,
): UserHomework => ({
  ...homework,
  units: homework.units.map((unit) =>
    unit.userHomeworkUnitId === unitId ? { ...unit, ...change(unit) } : unit,
  ),
});

const RESULT = ['score', 'answer', 'startOn', 'endOn'] as const;

/**
 * What the service keeps of a unit's result. What it doesn't name stays: a line that is said again doesn't tell when the
 * exercise ended. Whoever tells of it may go on using the record.
 */
export const resultOf = (told: Partial<UserHomeworkUnit>): Partial<UserHomeworkUnit> =>
  structuredClone(
    Object.fromEntries(RESULT.flatMap((name) => (told[name] === undefined ? [] : [[name, told[name]]]))),
  );

/** What an answer of the service tells. Where it has null, or nothing at all, what was sent holds. */
export const toldIn = <Answer extends object>(answer: Answer | null | undefined) =>
  Object.fromEntries(Object.entries(answer ?? {}).filter(([, value]) => value !== null)) as Partial<Answer>;

export const countCompletedUnits = (homework: UserHomework | null | undefined): number =>
  homework?.units?.filter(({ endOn }) => endOn).length ?? 0;

export const recount = (homework: UserHomework): UserHomework => ({
  ...homework,
  completedUnitCount: countCompletedUnits(homework),
});

/** Of a unit that has to be done again nothing is sent any more, nor of its homework as a whole. */
export const undoUnit = (homework: UserHomework, unitId: unknown): UserHomework =>
  recount({
    ...changeUnit(homework, unitId, () => ({ startOn: null, endOn: null, tasks: [], noted: undefined })),
    tasks: [],
  });

/** The copies of all tasks about a homework: its own and those of its units. */
export const listCopies = ({ tasks = [], units = [] }: Partial<UserHomework> = {}) => [
  ...tasks,
  ...units.flatMap((unit) => unit.tasks ?? []),
];

/** How many copies have a status; none until the homework has a list of its own. */
export const countTasks = (homework: UserHomework | undefined, status: number): number =>
  homework?.tasks ? listCopies(homework).filter((task) => task.status === status).length : 0;

/** What the lists show of a homework: whether work on it waits on the device, else the service's own status. */
export function getLocalStatus(homework: UserHomework): number {
  if (countTasks(homework, TaskStatusEnum.Error) > 0) return StatusEnum.PendingWithError;
  if (countTasks(homework, TaskStatusEnum.New) === 0) return homework.status;
  return homework.units.every(({ endOn }) => endOn) ? StatusEnum.PendingSubmitting : StatusEnum.Pending;
}

export function putHomework(state: OfflineStorageState, homework: UserHomework): OfflineStorageState {
  const { userHomeworkId, localStatus } = homework;
  // Once the lists go by it, it has to follow every change.
  const next = localStatus === undefined ? homework : { ...homework, localStatus: getLocalStatus(homework) };
  return { ...state, userHomeworks: { ...state.userHomeworks, [userHomeworkId]: next } };
}

export function withoutHomeworks(state: OfflineStorageState, ids: unknown): OfflineStorageState {
  const gone = Array.isArray(ids) ? ids.map(String) : [];
  if (gone.length === 0) return state;
  return {
    ...state,
    userHomeworks: Object.fromEntries(
      Object.entries(state.userHomeworks).filter(([id]) => !gone.includes(id)),
    ),
    // A package on its way would bring them back.
    removedHomeworks: [...(state.removedHomeworks ?? []), ...gone],
  };
}
