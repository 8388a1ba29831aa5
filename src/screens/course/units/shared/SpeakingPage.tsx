import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { SpeechTestBox } from '#/components/speech/SpeechTestBox';
import { ScrollView, type ScrollViewProps } from '#/components/ui/ScrollView';
import { secondsToRecord } from '#/services/speech/secondsToRecord';
import { Foot } from './ExerciseFrame';

type Props = ComponentProps<typeof SpeechTestBox> &
  Pick<ScrollViewProps, 'children'> & {
    /** Of a box that stands higher up: the way on rises below it, and moves nothing. */
    placeStyle?: StyleProp<ViewStyle>;
  };

/** Something to listen to and to repeat. The box at its foot lets the learner do both. */
export function SpeakingPage({ placeStyle, children, ...props }: Props) {
  const box = <SpeechTestBox maxRecordLimit={1000 * secondsToRecord()} {...props} />;
  return (
    <View style={UnitStyles.flex1}>
      <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
      {placeStyle ? <View style={placeStyle}>{box}</View> : <Foot>{box}</Foot>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: AppSizes.edge },
});
