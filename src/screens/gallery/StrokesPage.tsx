import { useRef, useState } from 'react';
import { View } from 'react-native';

import { StrokeOrderHtml } from '#/components/strokes/StrokeOrderHtml';
import { StrokePage, type StrokePageHandle } from '#/components/strokes/StrokePage';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { WritingBoard } from '#/screens/course/units/shared/WritingBoard';
import { Row, Section, Sections } from './Section';

const SIZE = 262;

/** The learner begins at once. */
function Outline() {
  const page = useRef<StrokePageHandle>(null);
  const [told, setTold] = useState<string[]>([]);
  return (
    <View>
      <StrokePage
        ref={page}
        page={() => StrokeOrderHtml.getPOLA1BaseHtml(SIZE)}
        char="人"
        onMessage={(message) => setTold((all) => [...all, message])}
        style={{ height: SIZE + 30 }}
      />
      <Row>
        <Button small kind="light" title="Play" onPress={() => page.current?.ask('animate')} />
        <Button small kind="light" title="Begin anew" onPress={() => page.current?.ask('quiz')} />
      </Row>
      <Text look="caption">{told.join(' ')}</Text>
    </View>
  );
}

/** Characters that are drawn, and written by the learner. */
export const StrokesPage = () => (
  <Sections>
    <Section title="Within the outline">
      <Outline />
    </Section>
    <Section title="Writing board">
      <WritingBoard char="茶" mode={0} />
    </Section>
    <Section title="In the dictionary, and a sign without strokes">
      <Row>
        {['书', '？'].map((char) => (
          <StrokePage
            key={char}
            page={StrokeOrderHtml.getBottomPopExplanationBaseHtml}
            char={char}
            style={{ width: 130, height: 140 }}
          />
        ))}
      </Row>
    </Section>
  </Sections>
);
