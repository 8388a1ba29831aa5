import { StyleSheet, View } from 'react-native';

import { ProgressBar } from '#/components/ui/ProgressBar';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';

const t = textsOf('screens.course.units.base.recordingview');

type Props = {
  /** How many recordings there are, and how many of them have arrived and are judged. */
  own: number;
  sent: number;
  judged: number;
};

/** Lies over everything until all recordings have arrived and are judged. */
export const LoadingMask = ({ own, sent, judged }: Props) => (
  <View style={styles.mask}>
    {sent < own ? (
      <ProgressBar progress={sent / own} text={t('uploading')} />
    ) : (
      <ProgressBar progress={judged / (own || 1)} text={t('analysis')} />
    )}
  </View>
);

const styles = StyleSheet.create({
  mask: {
    ...StyleSheet.absoluteFill,
    zIndex: 999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
  },
});
