import { t } from '#/translations';
import { alerts } from './alerts';
import type { ShowAlert } from './types';

/** The toolkit's own alert does nothing in a browser. */
export const showAlert: ShowAlert = (
  title,
  message,
  buttons = [{ text: t('components.ui.commonmodal:ok') }],
) => alerts.show({ title, message, buttons });
