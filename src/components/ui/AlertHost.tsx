import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { alerts } from '#/platform/alert/alerts';
import { Button } from './Button';
import { CardLayer } from './CardLayer';
import { Text } from './Text';

/** Draws the alerts where the system has none. */
export function AlertHost() {
  const { open, shown } = alerts.use();
  const { title, message, buttons } = shown;
  // There was none yet.
  if (buttons.length === 0) return null;
  const wayOut = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  const main = buttons.find(({ style }) => !style);
  // Two answers stand side by side if they are short enough, more stand below each other.
  const inRow = buttons.length === 2;
  return (
    <CardLayer
      visible={open}
      title={title}
      label={title || message}
      onBack={() => alerts.answer(wayOut)}
      buttons={
        <View style={[styles.buttons, inRow && styles.row]}>
          {buttons.map((button) => (
            <Button
              key={button.text}
              title={button.text}
              kind={button.style === 'destructive' ? 'danger' : button === main ? 'primary' : 'light'}
              style={inRow && styles.share}
              onPress={() => alerts.answer(button)}
            />
          ))}
        </View>
      }
    >
      {message ? (
        <Text look="body" style={styles.message}>
          {message}
        </Text>
      ) : null}
    </CardLayer>
  );
}

const styles = StyleSheet.create({
  message: { textAlign: 'center' },
  buttons: { gap: AppSizes.paddingSml },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  share: { flexGrow: 1, minWidth: '45%' },
});
