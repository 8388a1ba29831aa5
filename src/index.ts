// The texts come first: whatever loads after them may translate.
import '#/translations';

import { bootSplash } from '#/platform/bootSplash';
import { startApp } from '#/platform/startApp';
import { AppRoot } from './AppRoot';

bootSplash.keep();
startApp(AppRoot);
