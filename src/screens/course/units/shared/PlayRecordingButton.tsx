import { StyleSheet, View } from 'react-native';

import { colors } from '#/components/speech/colors';
import { RoundButton } from '#/components/speech/RoundButton';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('components.ui.speechTestBox');

/** Lets the learner hear again what he has recorded earlier. */
export const PlayRecordingButton = ({ onPlayAudio }: { onPlayAudio?: () => void }) => (
  <View style={styles.row}>
    <RoundButton
      accessibilityLabel={t('ownRecording')}
      color={colors.good}
      icon="play"
      iconSize={18}
      onPress={onPlayAudio}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { height: 70, alignItems: 'center', justifyContent: 'center' },
});
