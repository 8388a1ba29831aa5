import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { step } from '#/store/step';
import type { HomeworkAnswer } from './store/serviceAnswers';
import type { RecordSetting, UserHomework, UserHomeworkUnit } from './store/types';

const { homeworkunit, homeworkhistory, reviewunit } = NamespaceRegistry.screens.homework;

type HomeworkId = { userHomeworkId: string };
type UnitIds = HomeworkId & { userHomeworkUnitId: string };

/** What a completion answers; one that waits on the device (`isOffline`) names the homework only. */
export type Completion = HomeworkId &
  Partial<UserHomework> & { avgScore?: number | null; endOn?: string; isOffline?: boolean };

/**
 * Steps that other slices listen to. The screen that runs one names it as `as`, a listener takes its action type from
 * here: nobody writes such a type out.
 */
export const homeworkRunner = {
  loadScreenView: step<{ userHomeworkDetails: UserHomework; fromOffline?: boolean }>(
    `${homeworkunit}.loadScreenView`,
  ),
  updateUnitResult: step<UnitIds & Partial<UserHomeworkUnit>>(`${homeworkunit}.updateUnitResult`),
  startHomework: step<HomeworkId>(`${homeworkunit}.startHomework`),
  completeHomework: step<Completion>(`${homeworkunit}.completeHomework`),
  /** Its ends are named otherwise than those of all other steps. */
  restart: {
    ...step<unknown, UnitIds>(`${homeworkunit}.restart`, ['userHomeworkId', 'userHomeworkUnitId']),
    SUCCESS: `${homeworkunit}.restartAsyncSuccess`,
    FAILURE: `${homeworkunit}.restartAsyncFailure`,
  },
};

/** A line of a spoken exercise was said again after its result. */
export const sayAgain = step<Partial<UserHomeworkUnit>>(
  `${NamespaceRegistry.screens.homework.practiceresult}.updateUnitResult`,
);

/** The store of the device tells the lists how work on a homework stands. */
export type HomeworkStatusChange = { data: { userHomeworkId: string; localStatus?: number } };
export const HOMEWORK_STATUS_CHANGE = `${homeworkunit}.homeworkStatusChange`;

/** The latest homework comes onto the device. */
export const downloadHomework = step<HomeworkAnswer, { top: number }>(
  'screens.offline.offlineDownloadGame.downloadHomeworkData',
  ['top'],
);

export const reviewRunner = {
  reviewUnit: step<unknown, { userHomeworkUnitId: string }>(`${reviewunit}.reviewUnit`, [
    'userHomeworkUnitId',
  ]),
  /** Nobody is asked: the exercise only comes again. */
  RESTART_UNIT: `${reviewunit}.restartUnit`,
};

export type ViewedUnit = Pick<UserHomeworkUnit, 'userHomeworkUnitId' | 'unitType' | 'score' | 'reviewedOn'>;
export const historyViewer = {
  /** The student has seen a teacher's reply. */
  replyUnit: step<unknown, { unit: ViewedUnit }>(`${homeworkhistory}.replyUnit`, ['unit']),
};

/** The student speaks with other aids from now on. */
export const saveRecordSetting = step<RecordSetting>(
  `${NamespaceRegistry.screens.course.recordsetting}.saveRecordSetting`,
);

/** A package that somebody waited for is on the device. */
export const loadHomeworkData = step<unknown, { homeworkId: string }>(
  `${NamespaceRegistry.utils.homework}.loadHomeworkData`,
  ['homeworkId'],
);
