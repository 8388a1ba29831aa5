import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { checkNames } from '#/common/utils/files';
import { fileServerPath } from '#/common/utils/urls';
import type { ParamsOf } from '#/navigation/params';
import { files } from '#/platform/files';
import { unzip } from '#/platform/zip';
import { download } from '#/services/apiClient/download';
import { CourseSectionApi } from './CourseSectionApi';

type Section = ParamsOf<'screens.course.section'>;
/** Hears how many percent have arrived, such as "42.17". */
type OnProgress = (percent: string) => void;

/** Fetching a package, part by part. It goes on also when the student has left the section. */
export type SectionPackage = {
  asked: Promise<unknown>;
  downloaded: Promise<unknown>;
  unpacked: Promise<unknown>;
  onProgress: OnProgress;
};

/** The device keeps the files of a section where the server does, so that its exercises find them. */
function folderOf({ id, courseId, productId }: Section) {
  checkNames(productId, courseId, id);
  const path = `products/${productId}/courses/${courseId}/sections/${id}`;
  return `${files.documentsPath}${LOCAL_FILE_STORAGE.ROOT_PATH}${path}`;
}

async function fetchArchive(section: Section, onProgress: OnProgress) {
  const folder = folderOf(section);
  await files.ready();
  await files.makeFolder(folder);
  let told = '';
  await download(
    section.title,
    `${fileServerPath()}/fs/temp/sections/${encodeURIComponent(section.id)}.zip`,
    `${folder}/${section.id}.zip`,
    {
      onProgress: ({ written, total }) => {
        // A packed transfer may name a length that is less than what arrives.
        const percent = total > 0 ? Math.min(100, (100 * written) / total).toFixed(2) : '';
        if (percent !== told) onProgress(percent);
        told = percent;
      },
    },
  );
}

async function unpack(section: Section) {
  const folder = folderOf(section);
  const archive = `${folder}/${section.id}.zip`;
  if (!files.exists(archive)) throw new Error('Zip file not exist');
  await unzip(archive, folder);
  Logger.log(`unzip completed at ${folder}`);
}

const underWay = new Map<string, SectionPackage>();

/** Whoever asks for a package that is under way joins in. */
export function fetchSectionPackage(section: Section, onProgress: OnProgress): SectionPackage {
  const key = JSON.stringify(section);
  const shared = underWay.get(key);
  if (shared) return Object.assign(shared, { onProgress });

  const asked = new Promise((resolve, reject) => CourseSectionApi.zip({ id: section.id }, resolve, reject));
  const downloaded = asked.then(() => fetchArchive(section, (percent) => begun.onProgress(percent)));
  const unpacked = downloaded.then(() => unpack(section));
  const begun = { asked, downloaded, unpacked, onProgress };
  underWay.set(key, begun);
  const end = () => void underWay.delete(key);
  unpacked.then(end, end);
  // Who follows it hears of a failure at the part that failed.
  downloaded.catch(() => {});
  return begun;
}
