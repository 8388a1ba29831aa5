import { Alert } from 'react-native';

import { t } from '#/translations';
import type { ShowAlert } from './types';

export const showAlert: ShowAlert = (
  title,
  message,
  buttons = [{ text: t('components.ui.commonmodal:ok') }],
) => {
  const wayOut = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  Alert.alert(title, message, buttons, {
    cancelable: wayOut !== undefined,
    onDismiss: () => wayOut?.onPress?.(),
  });
};
