import { type ComponentProps, useState } from 'react';
import { StyleSheet } from 'react-native';

import { KaraokeParagraph } from '#/components/chinese/KaraokeParagraph';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import { SpeakingPrompt } from './SpeakingPrompt';
import { WaveformIcon } from './WaveformIcon';

const t = textsOf('screens.course.units.base.recordingview');

type Props = {
  paragraph: ComponentProps<typeof KaraokeParagraph> & { textStyle: { color: string } };
  practiceType: number;
  isCurrent: boolean;
  isRecorded: boolean;
};

/** A line that the student makes up. What it could be he sees only if he asks for it. */
export function PromptedLine({ paragraph, practiceType, isCurrent, isRecorded }: Props) {
  const [isShown, setShown] = useState(false);
  const { data, textStyle, duration } = paragraph;
  const color = { color: textStyle.color };
  if (isRecorded) return <WaveformIcon width={120} height={30} {...color} />;
  return (
    <>
      <SpeakingPrompt
        sentences={data.sentences}
        practiceType={practiceType}
        textStyle={textStyle}
        isCurrent={isCurrent}
      />
      {(isShown || Boolean(duration)) && (
        <KaraokeParagraph
          {...paragraph}
          textStyle={{ ...textStyle, ...(isCurrent && { color: colors.suggestion }) }}
        />
      )}
      <Touchable style={styles.toggle} onPress={() => setShown(!isShown)}>
        <Icon name={isShown ? 'eye-off' : 'eye'} size={20} {...color} />
        <ScalableText style={color}>{t(isShown ? 'hideAll' : 'showAll')}</ScalableText>
      </Touchable>
    </>
  );
}

const styles = StyleSheet.create({
  toggle: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 5, minHeight: 32 },
});
