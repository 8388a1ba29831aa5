import { useRef, useState } from 'react';
import { Image } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { toServerUrl } from '#/common/utils/urls';
import { MarkedSentenceView } from '#/components/blanks/MarkedSentenceView';
import { type Sketch, SketchCanvasModal } from '#/components/blanks/SketchCanvasModal';
import { useInputMethod } from '#/components/typing/useInputMethod';
import { Button } from '#/components/ui/Button';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { Text } from '#/components/ui/Text';
import { handSaveImage } from '#/screens/course/units/shared/handSaveImage';
import { Row, Section, Sections } from './Section';

const SENTENCES = {
  'Typed in place': '我叫小明，今年\\i{十八}岁，每天早上坐\\i{地铁@公交车}去学校，下午和同学一起踢足球。',
  'Written in the sheet': '周末我常常去\\p{图书馆}看书，有时候也\\b\\p{学习|你做什么}。',
  'Drawn by hand': '我在北京\\w{2|学习}中文。',
  'Of every kind': '\\i|\\i{你}好，\\h{我}\\k{很}\\p{高兴}\\u{认识}\\w{你}！',
};
const DIALOGUE = ['\\d{a}|你想喝\\i{什么}？', '\\d{b}|我想喝\\p{茶}。'];

const AIDS = {
  showRightOrWrongColor: 'Judged',
  showTipsBelow: 'Tips below',
  showTips: 'Right answers',
  isReadonly: 'Read only',
} as const;

/** Where a drawing is kept and sent as if it came from an exercise. */
const UNIT = { unitType: 'GALLERY', props: { ownerId: 'gallery', unitId: 'gallery' } };

/** Sentences with blanks of each kind, and what stands in them. */
export function BlanksPage() {
  const [look, setLook] = useState<{ [Aid in keyof typeof AIDS]?: boolean }>({});
  const [sketch, setSketch] = useState<string>();
  const readonly = look.isReadonly ?? false;
  const keep = ({ encoded }: Sketch) => setSketch(`data:image/png;base64,${encoded}`);
  useInputMethod();
  return (
    <Sections>
      <Section title="Blanks">
        <Row>
          {(Object.keys(AIDS) as (keyof typeof AIDS)[]).map((aid) => (
            <Button
              key={aid}
              small
              title={AIDS[aid]}
              aria-pressed={look[aid] ?? false}
              kind={look[aid] ? 'primary' : 'light'}
              onPress={() => setLook({ ...look, [aid]: !look[aid] })}
            />
          ))}
        </Row>
      </Section>
      {Object.entries(SENTENCES).map(([title, content]) => (
        <Section key={title} title={title}>
          <ReadonlyCover readonly={readonly} style={{ gap: AppSizes.paddingSml }}>
            <Sentence content={content} {...look} />
          </ReadonlyCover>
        </Section>
      ))}
      <Section title="In a dialogue">
        {DIALOGUE.map((content) => (
          <MarkedSentenceView key={content} multiline content={content} {...look} />
        ))}
      </Section>
      <Section title="Drawing paper">
        <Row>
          <SketchCanvasModal char="茶" onSave={keep}>
            <Text>A character</Text>
          </SketchCanvasModal>
          <SketchCanvasModal bgSrc={toServerUrl('~/fs/media/tea.png')} onSave={keep}>
            <Text>On a picture</Text>
          </SketchCanvasModal>
          <Image source={{ uri: sketch }} style={UnitStyles.imagesSize} />
        </Row>
      </Section>
    </Sections>
  );
}

type Props = Parameters<typeof MarkedSentenceView>[0];

/** A sentence, what is read from it, and a way to open it anew with that. */
function Sentence(props: Props) {
  const sentence = useRef<MarkedSentenceView>(null);
  const [answers, setAnswers] = useState<string[]>([]);
  const [opened, setOpened] = useState<{ run: number } & Pick<Props, 'initialInputValue'>>({ run: 0 });
  return (
    <>
      <MarkedSentenceView
        key={opened.run}
        ref={sentence}
        multiline
        initialInputValue={opened.initialInputValue}
        onContentChange={() => setAnswers(sentence.current?.getInputValueArray() ?? [])}
        onSaveImage={(...drawing) => handSaveImage(UNIT, ...drawing)}
        {...props}
      />
      {answers.length > 0 && (
        <>
          <Text look="note">{answers.join(' / ')}</Text>
          <Button
            small
            kind="light"
            title="Open again"
            onPress={() => setOpened({ run: opened.run + 1, initialInputValue: answers })}
          />
        </>
      )}
    </>
  );
}
