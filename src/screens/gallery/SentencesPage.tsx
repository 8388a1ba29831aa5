import { useState } from 'react';

import { SENTENCE_MARK_TYPE, TEXT_MARK_TYPE } from '#/common/Constants';
import type { SentenceData, WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors } from '#/common/theme';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordView } from '#/components/chinese/WordView';
import { Button } from '#/components/ui/Button';
import { CheckBox } from '#/components/ui/CheckBox';
import { Row, Section, Sections } from './Section';

/** From its characters and syllables: `word('你好 ni3 hao3')`. */
const word = (text: string, command?: number): WordData => {
  const [chars = '', ...syllables] = text.split(' ');
  return { chars: [...chars], syllables, command };
};
const { BOLD, HIGHLIGHT, KEYWORD, TYPO, UNDERLINE } = TEXT_MARK_TYPE;
const { ALIGN_CENTER, DIALOG, LEFT_INDENT } = SENTENCE_MARK_TYPE;

const saturday: SentenceData = {
  words: [
    ...['我们 wo3 men', '星期六 xing1 qi1 liu4', '一起 yi1 qi3', '去 qu4', '喝 he1', '茶 cha2', '，'],
    ...['他 ta1', '说 shuo1', '：', '“', '好 hao3', '啊 a', '！', '”'],
  ].map((text) => word(text)),
};
const marked: SentenceData = {
  words: [
    word('我 wo3'),
    word('喜欢 xi3 huan1', HIGHLIGHT),
    word('喝 he1', UNDERLINE),
    word('热 re4', BOLD),
    word('茶 cha2', KEYWORD),
    word('和 he2', TYPO),
    word('水果 shui3 guo3', TYPO),
    word('。'),
  ],
};
const line = (role: string, ...words: string[]): SentenceData => ({
  words: words.map((text) => word(text)),
  sentenceCommand: DIALOG,
  sentenceCommandSetting: { role },
});

/** What Chinese sentences look like, and how one is read along. */
export function SentencesPage() {
  const [pinyinVisible, setPinyin] = useState(true);
  const [duration, setDuration] = useState(0);
  return (
    <Sections>
      <Section title="Sentences">
        <CheckBox checked={pinyinVisible} label="Pinyin" onPress={() => setPinyin(!pinyinVisible)} />
        <SentenceView data={saturday} pinyinVisible={pinyinVisible} />
        <SentenceView data={marked} pinyinVisible={pinyinVisible} />
        <SentenceView data={{ ...marked, sentenceCommand: ALIGN_CENTER }} pinyinVisible={pinyinVisible} />
        <SentenceView data={{ ...saturday, sentenceCommand: LEFT_INDENT }} pinyinVisible={pinyinVisible} />
      </Section>
      <Section title="A dialogue">
        <SentenceView data={line('a', '你 ni3', '想 xiang3', '喝 he1', '什么 shen2 me', '？')} />
        <SentenceView data={line('b', '我 wo3', '想 xiang3', '喝 he1', '茶 cha2', '。')} />
      </Section>
      <Section title="Read along">
        <SentenceView
          data={saturday}
          duration={duration}
          progressColor={AppColors.ground.danger}
          onDurationEnd={() => setDuration(0)}
        />
        <Button title="Read" disabled={duration > 0} onPress={() => setDuration(6000)} />
      </Section>
      <Section title="Words">
        <Row>
          <WordView data={word('朋友 peng2 you3')} style={UnitStyles.onlyWordFontSize} />
          <WordView data={word('茶 cha2')} iconKind="yes" style={{ paddingRight: 10 }} />
          <WordView data={word('书 shu1')} iconKind="no" style={{ paddingRight: 10 }} />
        </Row>
      </Section>
    </Sections>
  );
}
