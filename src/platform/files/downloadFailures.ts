import type { DownloadFailure } from './types';

/** Files need no sign-in: whoever asks for one stands before the network, such as a hotel's. */
const SIGN_IN = [401, 403];

export const unreached = (message: string): Error & DownloadFailure =>
  Object.assign(new Error(message), { problem: 'CONNECTION_ERROR' as const });

export const refused = (status: number): Error & DownloadFailure =>
  SIGN_IN.includes(status)
    ? unreached(`HTTP ${status}`)
    : Object.assign(new Error(`HTTP ${status}`), { status });

/** A page in place of the file is a sign-in, too. The app downloads none. */
export function checkStart(firstByte: number | undefined) {
  if (firstByte === '<'.charCodeAt(0)) throw unreached('A page has come in place of the file.');
}
