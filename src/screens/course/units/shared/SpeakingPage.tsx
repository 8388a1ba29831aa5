import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { SpeechTestBox } from '#/components/speech/SpeechTestBox';
import { ScrollView, type ScrollViewProps } from '#/components/ui/ScrollView';
import { secondsToRecord } from '#/services/speech/secondsToRecord';
import { Foot } from './ExerciseFrame';

type Props = ComponentProps<typeof SpeechTestBox> &
  Pick<ScrollViewProps, 'children'> & { footStyle?: StyleProp<ViewStyle> };

/** Something to listen to and to repeat. The box at its foot lets the learner do both. */
export const SpeakingPage = ({ footStyle, children, ...box }: Props) => (
  <View style={UnitStyles.flex1}>
    <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
    <Foot style={footStyle}>
      <SpeechTestBox maxRecordLimit={1000 * secondsToRecord()} {...box} />
    </Foot>
  </View>
);

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: AppSizes.edge },
});
