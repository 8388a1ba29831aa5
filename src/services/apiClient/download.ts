import { files } from '#/platform/files';
import type { DownloadFailure, Files } from '#/platform/files/types';
import { formalizeError } from './answers';

/** Brings a file onto the device. It fails as a call to the service does. */
export const download: Files['download'] = (url, path, options) =>
  files.download(url, path, options).catch(({ message, status, problem }: DownloadFailure) => {
    const error = formalizeError(null, problem ?? message, url);
    throw status ? { ...error, code: status, status } : error;
  });
