import { Alert } from 'react-native';

import { appLife } from '#/platform/appLife';
import { system } from '#/platform/system';
import { t } from '#/translations';
import type { AlertButton, ShowAlert } from './types';

type Question = { title: string; message?: string; buttons: AlertButton[] };

/** Android drops what comes while the app is away, and closes an alert for the next one: they come one by one. */
let questions: Question[] = [];
/** The system's alert for the first of them. One that is still on screen without being this one no longer counts. */
let shown: object | undefined;

function showFirst() {
  const [question] = questions;
  if (!question || shown || appLife.state() !== 'active') return;
  const alert = {};
  shown = alert;
  const answer = (button?: AlertButton) => {
    if (shown !== alert) return;
    end(question);
    button?.onPress?.();
  };
  const { title, message, buttons } = question;
  const wayOut = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  const answers = buttons.map((button) => ({ ...button, onPress: () => answer(button) }));
  Alert.alert(title, message, answers, {
    cancelable: wayOut !== undefined,
    onDismiss: () => answer(wayOut),
  });
}

function end(question: Question) {
  if (question === questions[0]) shown = undefined;
  questions = questions.filter((other) => other !== question);
  showFirst();
}

appLife.onChange(() => {
  // Android may close an open alert while the app is away. Shown once more, it takes the place of one that is still there.
  if (system.os === 'android') shown = undefined;
  showFirst();
});

export const showAlert: ShowAlert = (
  title,
  message,
  buttons = [{ text: t('components.ui.commonmodal:ok') }],
) => {
  const question = { title, message, buttons };
  questions = [...questions, question];
  showFirst();
  return () => end(question);
};
