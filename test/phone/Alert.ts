import type { AlertOptions, AlertButton as SystemButton } from 'react-native';

import { alerts } from '#/platform/alert/alerts';
import { appLife } from '#/platform/appLife';

let closeOpen = () => {};

/** Android's alerts, drawn by the app's own host: the next one closes the last, and one that comes while the app is away is lost. */
export const Alert = {
  alert(title: string, message = '', given: SystemButton[] = [{ text: 'OK' }], options: AlertOptions = {}) {
    if (appLife.state() !== 'active') return;
    closeOpen();
    let isOpen = true;
    const end = (tell?: () => void) => {
      if (!isOpen) return;
      isOpen = false;
      close();
      tell?.();
    };
    const buttons = given
      .slice(0, 3)
      .map(({ text = '', onPress }) => ({ text, onPress: () => end(onPress) }));
    const close = alerts.show({ title, message, buttons });
    closeOpen = () => end(options.onDismiss);
  },
};
