import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { colors } from './colors';
import { WavingLine } from './WavingLine';

/** What stands in its place while nothing is recorded is as high, so that nothing around it moves. */
export const PANEL_HEIGHT = 92;

type Props = {
  title: string;
  /** Ends the recording; without it that ends by itself. */
  onPress?: () => void;
};

/** A running recording, with the wave of the student's voice. Where a press ends it, all of it is one button. */
export function RecordingPanel({ title, onPress }: Props) {
  const panel = (
    <View style={styles.panel}>
      <View style={styles.title}>
        <View style={styles.dot} />
        <Text look="strong" style={styles.text}>
          {title}
        </Text>
      </View>
      <WavingLine height={48} title="" color={colors.live} />
    </View>
  );
  return onPress ? <Touchable onPress={onPress}>{panel}</Touchable> : panel;
}

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    justifyContent: 'center',
    height: PANEL_HEIGHT,
    backgroundColor: AppColors.night,
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { color: AppColors.textWhite },
  dot: {
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 1.5,
    borderColor: AppColors.textWhite,
    backgroundColor: colors.live,
  },
});
