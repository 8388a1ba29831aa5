import { hostState } from '#/common/hostState';
import type { AlertButton } from './types';

type Alert = { title: string; message?: string; buttons: AlertButton[] };

const none: Alert = { title: '', buttons: [] };
const state = hostState<{ open: boolean; shown: Alert; waiting: Alert[] }>({
  open: false,
  shown: none,
  waiting: [],
});

/** Alerts where the system has none. One that comes while another is open waits for its answer. */
export const alerts = {
  use: state.use,

  show(alert: Alert) {
    const { open, shown, waiting } = state.get();
    state.set(
      open ? { open, shown, waiting: [...waiting, alert] } : { open: true, shown: alert, waiting: [] },
    );
  },

  answer(button: AlertButton | undefined) {
    const { open, shown, waiting } = state.get();
    if (!open || !button) return;
    const [next, ...rest] = waiting;
    state.set(next ? { open, shown: next, waiting: rest } : { open: false, shown, waiting: [] });
    button.onPress?.();
  },
};
