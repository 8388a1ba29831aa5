import { Logger } from '#/common/Logger';
import { type ToastOptions, toastHost } from './ToastHost';

type Options = Omit<Partial<ToastOptions>, 'position'> & {
  position?: ToastOptions['position'] | 'center';
  supportedOrientations?: string[];
};

const stays = () => {};

function show(kind: Partial<ToastOptions>, argument?: string | Options): () => void {
  const given = typeof argument === 'string' ? { text: argument } : argument;
  const { position = 'top', ...options } = { duration: 2000, ...kind, ...given };
  try {
    return toastHost.show({ text: '', ...options, position: position === 'center' ? 'top' : position });
  } catch (error) {
    Logger.log(error);
    return stays;
  }
}

/** Short messages at the edge of the screen. Each takes a text or the toast's options, and returns what takes it away. */
export const ToastHelper = {
  show: (argument?: string | Options) => show({}, argument),
  success: (argument?: string | Options) => show({ type: 'success', buttonText: 'X' }, argument),
  warning: (argument?: string | Options) => show({ type: 'warning', buttonText: 'X' }, argument),
  danger: (argument?: string | Options) => show({ type: 'danger', buttonText: 'X' }, argument),
};
