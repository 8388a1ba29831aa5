import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import type { AlertButton } from '#/platform/alert.types';
import { Button } from './Button';
import { CardLayer } from './CardLayer';
import { hostState } from './hostState';
import { Text } from './Text';

type Alert = { title: string; message?: string; buttons: AlertButton[] };

const none: Alert = { title: '', buttons: [] };
const state = hostState<{ open: boolean; shown: Alert; waiting: Alert[] }>({
  open: false,
  shown: none,
  waiting: [],
});

/** Alerts where the system has none. One that comes while another is open waits for its answer. */
export const alertHost = {
  show(alert: Alert) {
    const { open, shown, waiting } = state.get();
    state.set(
      open ? { open, shown, waiting: [...waiting, alert] } : { open: true, shown: alert, waiting: [] },
    );
  },
};

function answer(button: AlertButton | undefined) {
  const { open, shown, waiting } = state.get();
  if (!open || !button) return;
  const [next, ...rest] = waiting;
  state.set(next ? { open, shown: next, waiting: rest } : { open: false, shown, waiting: [] });
  button.onPress?.();
}

export function AlertHost() {
  const { open, shown } = state.use();
  const { title, message, buttons } = shown;
  const wayOut = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  const main = buttons.find(({ style }) => !style);
  // Two answers stand side by side if they are short enough, more stand below each other.
  const inRow = buttons.length === 2;
  return (
    <CardLayer visible={open} title={title} onBack={() => answer(wayOut)}>
      {message ? <Text style={styles.message}>{message}</Text> : null}
      <View style={[styles.buttons, inRow && styles.row]}>
        {buttons.map((button) => (
          <Button
            key={button.text}
            title={button.text}
            kind={button.style === 'destructive' ? 'danger' : button === main ? 'primary' : 'light'}
            style={inRow && styles.share}
            onPress={() => answer(button)}
          />
        ))}
      </View>
    </CardLayer>
  );
}

const styles = StyleSheet.create({
  message: {
    color: AppColors.textPrimary,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
  buttons: { marginTop: 8, gap: AppSizes.paddingSml },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  share: { flexGrow: 1, minWidth: '45%' },
});
