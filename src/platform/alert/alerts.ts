import { hostState } from '#/common/hostState';
import type { AlertButton } from './types';

type Alert = { title: string; message?: string; buttons: AlertButton[] };

const none: Alert = { title: '', buttons: [] };
const state = hostState<{ open: boolean; shown: Alert; waiting: Alert[] }>({
  open: false,
  shown: none,
  waiting: [],
});

/** Closes the open alert, or opens the one that waits behind it. */
function goOn() {
  const { shown, waiting } = state.get();
  const [next, ...rest] = waiting;
  state.set(next ? { open: true, shown: next, waiting: rest } : { open: false, shown, waiting: [] });
}

/** Alerts where the system has none. One that comes while another is open waits for its answer. */
export const alerts = {
  use: state.use,

  /** Gives the operation that takes the alert back. */
  show(alert: Alert) {
    const { open, shown, waiting } = state.get();
    state.set(
      open ? { open, shown, waiting: [...waiting, alert] } : { open: true, shown: alert, waiting: [] },
    );
    return () => {
      const now = state.get();
      if (now.shown !== alert) state.set({ ...now, waiting: now.waiting.filter((other) => other !== alert) });
      else if (now.open) goOn();
    };
  },

  answer(button: AlertButton | undefined) {
    if (!state.get().open || !button) return;
    goOn();
    button.onPress?.();
  },
};
