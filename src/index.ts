// The texts come first: whatever loads after them may translate.
import '#/translations';

import { AppConfig } from '#/common/AppConfig';
import { OFFLINE_STORAGE_KEY } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { bootSplash } from '#/platform/bootSplash';
import { files } from '#/platform/files';
import { keyValueStore } from '#/platform/keyValueStore';
import { startApp } from '#/platform/startApp';
import { AppRoot } from './AppRoot';

// What the start asks for, one after the other, comes while the app's modules run.
keyValueStore.readAhead([AppConfig.STORAGE_KEY, AppConfig.SESSION_STORAGE_KEY, OFFLINE_STORAGE_KEY]);
files.ready().catch(Logger.log);
// Texts only tell what the app does; a record or an error tells what went wrong.
if (__DEV__)
  Logger.listen((message) => {
    if (message && typeof message === 'object') console.warn(message);
  });
bootSplash.keep();
startApp(AppRoot);
