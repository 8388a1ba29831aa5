import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { SpeechTestBox } from '#/components/speech/SpeechTestBox';
import { ScrollView, type ScrollViewProps } from '#/components/ui/ScrollView';

type Props = ComponentProps<typeof SpeechTestBox> & Pick<ScrollViewProps, 'children'>;

/** Something to listen to and to repeat. The box at its foot lets the learner do both. */
export const SpeakingPage = ({ children, ...box }: Props) => (
  <View style={UnitStyles.flex1}>
    <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
    <SpeechTestBox maxRecordLimit={1000 * AppConfig.MAX_AUDIO_RECORD_LIMIT} {...box} />
  </View>
);

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: AppSizes.edge },
});
