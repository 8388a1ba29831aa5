import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { colors as media } from '#/components/media/colors';
import { PANEL_HEIGHT } from '#/components/speech/RecordingPanel';
import { ScalableText } from '#/components/ui/ScalableText';
import { TurningRing } from '#/components/ui/TurningRing';
import { texts } from '../colors';

/** Takes the place of the recording panel while what was said is being judged. */
export const WaitingPanel = ({ text }: { text: string }) => (
  <View style={styles.panel}>
    <TurningRing
      radius={12}
      borderWidth={3}
      percentage={0.25}
      frontColor={AppColors.accent}
      backColor={media.unheard}
    />
    <ScalableText style={texts.waiting}>{text}</ScalableText>
  </View>
);

const styles = StyleSheet.create({
  panel: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: PANEL_HEIGHT,
    gap: AppSizes.paddingSml,
    backgroundColor: AppColors.night,
  },
});
