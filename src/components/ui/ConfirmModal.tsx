import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { textsOf } from '#/translations/textsOf';
import { Button } from './Button';
import { CardLayer } from './CardLayer';
import { Text } from './Text';

const t = textsOf('components.ui.confirmModal');

type Props = {
  title: string;
  text: string;
  onOK: () => void;
  onCancel: () => void;
};

/** A question, shown for as long as its owner draws it. */
export const ConfirmModal = ({ title, text, onOK, onCancel }: Props) => (
  <CardLayer
    visible
    closes
    animationType="none"
    title={title}
    onBack={onCancel}
    buttons={
      <View style={styles.buttons}>
        <Button title={t('ok')} style={styles.share} onPress={onOK} />
        <Button kind="outline" title={t('cancel')} style={styles.share} onPress={onCancel} />
      </View>
    }
  >
    <Text look="body" style={styles.text}>
      {text}
    </Text>
  </CardLayer>
);

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: AppSizes.paddingSml },
  share: { flex: 1 },
});
