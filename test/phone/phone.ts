import { FileSystem, makeDisk, removeDisk } from './files';
import { sendFiles, takeFiles } from './formData';
import { endAll, faults, later } from './native';
import { call, ExpoAudio, VideoPlayer } from './sound';
import { ExpoSecureStore, secrets } from './storage';

/** The native modules of packages that run as on a phone. */
const expoModulesProxy = { ExpoAudio, ExpoSecureStore, FileSystem };

globalThis.FormData = takeFiles(FormData);
globalThis.XMLHttpRequest = sendFiles(XMLHttpRequest);
// Pages within an app get its native modules in this way, and so does a test.
Object.assign(globalThis, { ExpoDomWebView: { expoModulesProxy } });

export const phone = {
  call,
  /** What it keeps between two starts of the app. */
  rows: new Map<string, string>(),
  faults,
  VideoPlayer,
  endAll,
  later,
  /** Before and after each test file. */
  begin: makeDisk,
  clear() {
    removeDisk();
    // An app that still writes, writes into the old ones.
    phone.rows = new Map();
    secrets.clear();
  },
};
export type Phone = typeof phone;
