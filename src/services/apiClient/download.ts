import { files } from '#/platform/files';
import type { DownloadFailure, Files } from '#/platform/files/types';
import { t } from '#/translations';
import { formalizeError } from './answers';

type Download = Parameters<Files['download']>;

/** Brings the file of something onto the device. It fails as a call to the service does, and says what can't be had. */
export const download = (name: string | undefined, ...[url, path, options]: Download) =>
  files.download(url, path, options).catch(({ message, status, problem }: DownloadFailure) => {
    const error = formalizeError(null, problem ?? message, url);
    if (!status) throw error;
    const named = name ? t('shared.errors:UNAVAILABLE', { name, reason: message }) : message;
    throw { ...error, message: named, code: status, status };
  });
