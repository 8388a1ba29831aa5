import { useState } from 'react';
import { View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { ScalableText } from '#/components/ui/ScalableText';
import type { Mark } from '#/screens/course/units/base/BaseUnit';
import { AnswerField } from '#/screens/course/units/shared/AnswerField';
import { BlinkingCursor } from '#/screens/course/units/shared/BlinkingCursor';
import { Choice } from '#/screens/course/units/shared/Choice';
import { recordedAnswer } from '#/screens/course/units/shared/RecordedAnswer';
import { Tile } from '#/screens/course/units/shared/Tile';
import { Section, Sections } from './Section';

const MARKS: Record<string, Mark | undefined> = {
  'not chosen': undefined,
  chosen: 'picked',
  right: 'yes',
  wrong: 'no',
};

/** What is pressed to answer an exercise. */
export function AnswersPage() {
  const [text, setText] = useState('大');
  const [recorded, setRecorded] = useState<string[]>();
  const [isJudged, setJudged] = useState(true);
  const marks = Object.entries(MARKS).map(([name, mark]) => [name, isJudged ? mark : undefined] as const);
  return (
    <Sections>
      <Section title="Choices">
        <Button
          small
          title={isJudged ? 'Take the marks away' : 'Mark them'}
          onPress={() => setJudged(!isJudged)}
        />
        {marks.map(([name, mark]) => (
          <Choice key={name} mark={mark}>
            {name}
          </Choice>
        ))}
      </Section>
      <Section title="Tiles and slots">
        <View style={UnitStyles.flexRowWrap}>
          {(['free', 'placed', 'gone'] as const).map((state) => (
            <Tile key={state} state={state}>
              {(ink) => <ScalableText style={ink}>{state}</ScalableText>}
            </Tile>
          ))}
          <Tile />
          {marks.slice(2).map(([name, mark]) => (
            <Tile key={name} mark={mark}>
              {(ink) => <ScalableText style={ink}>{name}</ScalableText>}
            </Tile>
          ))}
        </View>
      </Section>
      <Section title="Fields">
        <View style={[UnitStyles.flexRowWrap, { gap: AppSizes.padding }]}>
          {([undefined, 'yes', 'no'] as const).map((mark) => (
            <AnswerField
              key={String(mark)}
              value={text}
              mark={isJudged ? mark : undefined}
              onChangeText={setText}
            />
          ))}
        </View>
      </Section>
      <Section title="Where the next input goes">
        <BlinkingCursor />
      </Section>
      <Section title="Spoken, and heard again">
        {recordedAnswer({ earlier: recorded, onRecorded: setRecorded })}
      </Section>
    </Sections>
  );
}
