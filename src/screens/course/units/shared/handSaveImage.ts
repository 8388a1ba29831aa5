import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { files } from '#/platform/files';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import type { BaseUnit } from '../base/BaseUnit';

type Saved = { virtualPath: string } | { error: unknown };

/**
 * Keeps a drawing of an exercise and sends it to the service. Calls back with its place there, which is known at once
 * also without a network. A drawing that is saved again under its number takes the place of the earlier one.
 */
export async function handSaveImage(
  {
    unitType,
    props: { ownerId = '', ownerType = 0, unitId = '' },
  }: Pick<BaseUnit<unknown, unknown>, 'unitType' | 'props'>,
  index: number,
  base64: string,
  callback: (saved: Saved) => void,
) {
  const path = `${files.documentsPath}${LOCAL_FILE_STORAGE.TEMP_PATH}units/${unitType}/draw${index}.png`;
  try {
    await files.writeBase64(path, base64);
  } catch (error) {
    return callback({ error });
  }
  const file = { uri: `file://${path}`, type: 'multipart/form-data', name: path };
  HomeworkOfflineProcessor.uploadFile(
    ownerId,
    ownerType,
    unitId,
    file,
    ({ virtualPath }) => callback({ virtualPath }),
    (error) => {
      Logger.log(`upload file error: ${error.message}`);
      callback({ error });
    },
  );
}
