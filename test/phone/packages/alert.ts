import type { AlertButton, AlertOptions } from 'react-native';

import { alerts } from '#/platform/alert/alerts';

const isAndroid = process.env.PHONE === 'android';
let open: { close: () => void; onDismiss?: () => void } | undefined;

/**
 * The system's alerts, drawn as in a browser. Android closes one for the next, and loses what comes while the app is
 * away; on an iPhone the next one covers it.
 */
export const Alert = {
  alert(title: string, message = '', buttons: AlertButton[] = [], { onDismiss }: AlertOptions = {}) {
    if (isAndroid && document.visibilityState === 'hidden') return;
    open?.close();
    if (isAndroid) open?.onDismiss?.();
    const answers = buttons.map(({ text = '', onPress }) => ({
      text,
      onPress() {
        open = undefined;
        onPress?.();
      },
    }));
    open = { close: alerts.show({ title, message, buttons: answers }), onDismiss };
  },
};
