import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { Button } from './Button';
import { CardLayer } from './CardLayer';
import { Text } from './Text';

type Props = {
  title: string;
  text: string;
  button1Text: string;
  onButton1: () => void;
  onCancel: () => void;
};

/** Tells something and offers one thing to do about it, for as long as its owner draws it. */
export const NoticeModal = ({ title, text, button1Text, onButton1, onCancel }: Props) => (
  <CardLayer
    visible
    closes
    animationType="none"
    label={title}
    onBack={onCancel}
    buttons={<Button title={button1Text} onPress={onButton1} />}
  >
    <View style={styles.picture}>
      <Icon name="people" size={44} color={AppColors.textPrimary} />
    </View>
    <Text look="title" accessibilityRole="header" style={styles.text}>
      {title}
    </Text>
    <Text look="body" style={styles.text}>
      {text}
    </Text>
  </CardLayer>
);

const styles = StyleSheet.create({
  picture: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    borderRadius: 40,
    backgroundColor: AppColors.accent,
  },
  text: { textAlign: 'center' },
});
