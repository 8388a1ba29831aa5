import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { filePart, toLocalPath } from '#/common/utils/files';
import { files } from '#/platform/files';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import type { UnitProps } from '../types';

type Unit = { unitType: string; props: Pick<UnitProps, 'ownerId' | 'ownerType' | 'unitId'> };
type Saved = { virtualPath: string } | { error: unknown };

/** Below the folder of what waits to be sent. */
const FOLDERS: Record<string, string> = { PSLX1: 'homeworks/PSLX1', PSLX2: 'homework/PSLX2' };

/**
 * Keeps a drawing of an exercise and sends it to the service. Calls back with its place there, which is known at once
 * also without a network. A drawing that is saved again under its id takes the place of the earlier one.
 */
export async function handSaveImage(
  { unitType, props: { ownerId = '', ownerType = 0, unitId = '' } }: Unit,
  id: string | number,
  base64: string,
  callback: (saved: Saved) => void,
) {
  const folder = FOLDERS[unitType] ?? `units/${unitType}`;
  const path = `${files.documentsPath}${LOCAL_FILE_STORAGE.TEMP_PATH}${folder}/draw${id}.png`;
  try {
    await files.writeBase64(path, base64);
  } catch (error) {
    return callback({ error });
  }
  HomeworkOfflineProcessor.uploadFile(
    ownerId,
    ownerType,
    unitId,
    filePart(path),
    async ({ virtualPath }) => {
      // So it can be seen again before it has arrived there.
      await files.writeBase64(toLocalPath(virtualPath), base64).catch(Logger.log);
      callback({ virtualPath });
    },
    (error) => {
      Logger.log(`upload file error: ${error.message}`);
      callback({ error });
    },
  );
}
