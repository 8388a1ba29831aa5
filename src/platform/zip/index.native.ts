import { unzip as unpack } from 'react-native-zip-archive';

import { files } from '#/platform/files';
import { inPlainWords } from '../fullDevice';
import type { Unzip } from './types';

/** The library refuses entries that leave the folder. */
export const unzip: Unzip = async (archivePath, folder) => {
  await files.makeFolder(folder);
  await unpack(archivePath, folder, 'UTF-8').catch((error) => {
    throw inPlainWords(error);
  });
};
