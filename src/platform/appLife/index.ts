import { AppState, BackHandler } from 'react-native';

import { system } from '#/platform/system';
import type { AppLife } from './types';

/** While the app starts, a phone may give no state or one of its own: the app is then on its way to the front. */
const known = (state: string | null) =>
  state === 'inactive' || state === 'background' ? state : ('active' as const);

export const appLife = {
  state: () => known(AppState.currentState),
  onChange: (listener) => {
    const subscription = AppState.addEventListener('change', (state) => listener(known(state)));
    return () => subscription.remove();
  },
  exit: () => {
    if (system.isBrowser) window.close();
    else BackHandler.exitApp();
  },
} satisfies AppLife;
