// The texts come first: whatever loads after them may translate.
import '#/translations';

import { Logger } from '#/common/Logger';
import { bootSplash } from '#/platform/bootSplash';
import { startApp } from '#/platform/startApp';
import { AppRoot } from './AppRoot';

// Texts only tell what the app does; a record or an error tells what went wrong.
if (__DEV__)
  Logger.listen((message) => {
    if (message && typeof message === 'object') console.warn(message);
  });
bootSplash.keep();
startApp(AppRoot);
