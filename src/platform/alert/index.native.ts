import { Alert } from 'react-native';

import { t } from '#/translations';
import type { ShowAlert } from './types';

export const showAlert: ShowAlert = (
  title,
  message,
  buttons = [{ text: t('components.ui.commonmodal:ok') }],
) => {
  // The system closes no alert but by its buttons.
  let isTakenBack = false;
  const answers = buttons.map(({ onPress, ...button }) => ({
    ...button,
    onPress: () => {
      if (!isTakenBack) onPress?.();
    },
  }));
  const wayOut = answers.length === 1 ? answers[0] : answers.find(({ style }) => style === 'cancel');
  Alert.alert(title, message, answers, {
    cancelable: wayOut !== undefined,
    onDismiss: () => wayOut?.onPress(),
  });
  return () => {
    isTakenBack = true;
  };
};
