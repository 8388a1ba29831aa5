import { alertHost } from '#/components/ui/AlertHost';
import { t } from '#/translations';
import type { ShowAlert } from './alert.types';

/** The toolkit's own alert does nothing in a browser. */
export const showAlert: ShowAlert = (
  title,
  message,
  buttons = [{ text: t('components.ui.commonmodal:ok') }],
) => alertHost.show({ title, message, buttons });
