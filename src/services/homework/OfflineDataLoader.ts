import { AppConfig } from '#/common/AppConfig';
import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { buildPathSegments, checkNames } from '#/common/utils/files';
import { isSpoken } from '#/common/utils/units';
import { twoDigits } from '#/common/utils/values';
import { files } from '#/platform/files';
import { unzip } from '#/platform/zip';
import { formalizeError } from '#/services/apiClient/answers';
import { download } from '#/services/apiClient/download';
import { SessionHelper } from '#/store/session/SessionHelper';
import { t } from '#/translations';
import { HomeworkUnitApi } from './HomeworkUnitApi';
import { countCompletedUnits } from './store/homeworkRecords';
import type { HomeworkAnswer } from './store/serviceAnswers';
import type { UserHomeworkUnit } from './store/types';

/** The service's answer about a homework's package: where it lies, and the student's records of it. */
export type PackageAnswer = HomeworkAnswer & { zipVo?: { absoluteUrl: string } };

/** What tells where a unit has its content. */
export type PackedUnit = Pick<UserHomeworkUnit, 'homeworkId' | 'homeworkUnitId'>;

type ReferenceAnswer = { text?: unknown; image?: unknown };

/** Where a homework's package is unpacked. The package itself stays beside the folder. */
function folderOf(homeworkId: string): string {
  const names = [...buildPathSegments(homeworkId).slice(0, 2), homeworkId];
  checkNames(...names);
  return `${files.documentsPath}${LOCAL_FILE_STORAGE.ROOT_PATH}homeworks/${names.join('/')}`;
}

/** Written last: only a folder that holds it is complete. */
const markerOf = (homeworkId: string) => `${folderOf(homeworkId)}/extractDone.txt`;

const contentOf = ({ homeworkId, homeworkUnitId }: PackedUnit) =>
  `${folderOf(homeworkId)}/${homeworkUnitId}/data.json`;

/** Packages with an exercise that can't be read come anew. Without a network, what is whole in them can still be done. */
const damaged = new Set<string>();
/** So do those that lack an exercise. Until they have come, and if they can't, the others can be done. */
const outdated = new Set<string>();
/** What was missing. The school's package may lack it, too: that isn't downloaded for it again and again. */
const missed = new Set<string>();

async function isComplete(homeworkId: string): Promise<boolean> {
  const marker = markerOf(homeworkId);
  await files.ready();
  return files.exists(marker) && !(damaged.has(homeworkId) && SessionHelper.isNetworkConnected());
}

async function fetchPackage(homeworkId: string, url: string, name?: string) {
  const folder = folderOf(homeworkId);
  const archive = `${folder}.zip`;
  const checkArchive = () => {
    if (!files.exists(archive)) throw new Error('Zip file not exist');
  };
  await files.makeFolder(folder);
  await download(name, url, archive);
  checkArchive();
  await files.remove(markerOf(homeworkId));
  await unzip(archive, folder);
  // Whoever has cleared the device meanwhile has left a part of the files only.
  checkArchive();
  await files.writeText(markerOf(homeworkId), `${homeworkId} Done`);
  damaged.delete(homeworkId);
  outdated.delete(homeworkId);
}

/** The downloads under way, shared by all who ask for the same homework meanwhile. */
const running = new Map<string, Promise<void>>();

function sharePackage(homeworkId: string, url: string, name?: string): Promise<void> {
  const shared =
    running.get(homeworkId) ?? fetchPackage(homeworkId, url, name).finally(() => running.delete(homeworkId));
  running.set(homeworkId, shared);
  return shared;
}

async function load(homeworkId: string): Promise<PackageAnswer> {
  checkNames(homeworkId);
  const answer = await new Promise<PackageAnswer>((resolve, reject) =>
    HomeworkUnitApi.zipAndDownloadHomeworkData(homeworkId, resolve, reject),
  );
  if (!outdated.has(homeworkId) && (await isComplete(homeworkId))) return answer;
  // The service has answered: that is its refusal.
  if (!answer.zipVo) throw { ...formalizeError(t('shared.errors:NO_PACKAGE')), status: 200 };
  await sharePackage(homeworkId, answer.zipVo.absoluteUrl, answer.userHomeworkList?.[0]?.name);
  return answer;
}

/** The packages of homework on the device: the content of the units with their pictures and sounds. */
export const OfflineDataLoader = {
  /** Tells whether a homework's package is on the device. */
  checkExists(homeworkId: string, callback: (exists: boolean) => void) {
    isComplete(homeworkId)
      .catch((error) => {
        Logger.log(error);
        return false;
      })
      .then(callback);
  },

  /** Makes sure that a homework's package is on the device. Answers once, with what the service said of it. */
  loadData(
    homeworkId: string,
    onSuccess: (answer: PackageAnswer) => void,
    onFailure: (error: unknown) => void,
  ) {
    load(homeworkId).then(onSuccess, onFailure);
  },

  /** Reads the content of a unit from its package. */
  getData(
    homeworkId: string,
    homeworkUnitId: string,
    onSuccess: (data: Record<string, unknown>) => void,
    onFailure: (error: unknown) => void,
  ) {
    const read = async () => {
      checkNames(homeworkUnitId);
      const path = contentOf({ homeworkId, homeworkUnitId });
      const marker = markerOf(homeworkId);
      await files.ready();
      try {
        const text = await files.readText(path);
        // Phones write the text of a file a while after its name: when the battery dies, the marker is left empty, too.
        const isLost = !text && files.exists(marker) && !(await files.readText(marker));
        return JSON.parse(text || (isLost ? '' : '{}'));
      } catch (error) {
        // What is damaged or missing comes anew with the next load. A file that just can't be read is there.
        if (error instanceof SyntaxError || !files.exists(path)) damaged.add(homeworkId);
        throw error;
      }
    };
    read().then(onSuccess, onFailure);
  },

  /** Today's folder for the recordings of a speaking practice. */
  generateAudioFilePath(...segments: [first: unknown, second: unknown, third: unknown]): string {
    const today = new Date();
    const day = [today.getFullYear(), twoDigits(today.getMonth() + 1), twoDigits(today.getDate())];
    return `${LOCAL_FILE_STORAGE.PARLOVA_ROOT_PATH}${[...day, ...segments].join('/')}/`;
  },

  calcCompletedUnitCount: countCompletedUnits,

  /** The least score with which a unit counts as correct. */
  unitPassingScore: ({ unitType }: Pick<UserHomeworkUnit, 'unitType'>): number =>
    isSpoken(unitType) ? AppConfig.UNIT_PASSING_SCORE : 1,

  /** Whether the next unit follows without a word: there is nothing to compare the student's answer with. */
  shouldContinueAutomatically({ unitType, data }: Pick<UserHomeworkUnit, 'unitType' | 'data'>): boolean {
    const code = unitType?.toUpperCase() ?? '';
    if (code === 'POLA1') return true;
    if (!code.startsWith('PS') || !data) return false;
    const { referenceAnswers } = data as { referenceAnswers?: (ReferenceAnswer | null)[] };
    return !referenceAnswers?.some((reference) => reference?.text || reference?.image);
  },
};

/** `checkExists` as a promise. */
export const isOnDevice = (homeworkId: string) =>
  new Promise<boolean>((resolve) => OfflineDataLoader.checkExists(homeworkId, resolve));

/** Whether a package is to come anew that is there: a teacher has added some of these units since. */
export async function isOutdated(homeworkId: string, units: PackedUnit[]): Promise<boolean> {
  if (!SessionHelper.isNetworkConnected() || !(await isComplete(homeworkId))) return false;
  const paths = units.filter((unit) => unit.homeworkId === homeworkId).map(contentOf);
  const missing = paths.filter((path) => !files.exists(path));
  if (missing.some((path) => !missed.has(path))) outdated.add(homeworkId);
  for (const path of missing) missed.add(path);
  return missing.length > 0 && outdated.has(homeworkId);
}

/** `getData` as a promise. */
export const readUnit = ({ homeworkId, homeworkUnitId }: UserHomeworkUnit) =>
  new Promise<Record<string, unknown>>((resolve, reject) =>
    OfflineDataLoader.getData(homeworkId, homeworkUnitId, resolve, reject),
  );
