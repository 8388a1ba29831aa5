import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { MarkedWord } from '#/common/sentence/types';
import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { TextInput } from '#/components/ui/TextInput';
import { pinyin } from '#/platform/pinyin';
import { isSilent } from '#/services/speech/isSilent';
import { handleCommonRecognitionResult } from '#/services/speech/recognitionResult';
import type { AlignmentNode } from '#/services/speech/types';
import { Section, Sections } from './Section';

const { raw } = String;
const EXAMPLES = {
  Marks: raw`我\h{喜欢}\u\b{中国}菜，\k{特别}是这\n{2|两}种\e{饺字|饺子}。`,
  Blanks: raw`\i|她是\i{老师@教师}，我是\p{学生}，你\i{3||呢}？`,
  Dialogue: raw`\d{b}|你\h{吃饭}了吗？`,
};

const COLORS = {
  right: AppColors.ground.success,
  replaced: AppColors.ground.danger,
  extra: AppColors.ground.warning,
  missing: AppColors.placeholder,
};

type FieldProps = { label: string; value: string; onChange: (text: string) => void; multiline?: boolean };

const Field = ({ label, value, onChange, multiline }: FieldProps) => (
  <View>
    <Text look="caption" style={styles.label}>
      {label}
    </Text>
    <TextInput
      accessibilityLabel={label}
      autoCapitalize="none"
      autoCorrect={false}
      multiline={multiline}
      value={value}
      onChangeText={onChange}
      style={[styles.input, multiline && styles.longInput]}
    />
  </View>
);

const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.fact}>
    <Text look="note" style={styles.factLabel}>
      {label}
    </Text>
    <Text look="body" style={styles.factText}>
      {children}
    </Text>
  </View>
);

/** What stands in a sentence: one character, or a box for a blank or an icon. */
type Piece = { word: MarkedWord; character?: string };

const cutWord = (word: MarkedWord): Piece[] => {
  if (word.type & TEXT_MARK_TYPE.SKIP) return [];
  const isBox = word.setting.placeholder !== undefined || word.type & TEXT_MARK_TYPE.ICON;
  return isBox ? [{ word }] : [...String(word.text)].map((character) => ({ word, character }));
};

function SentencePiece({ word: { type, setting }, character, syllable }: Piece & { syllable?: string }) {
  if (character === undefined) {
    const width = setting.name === undefined ? Math.min(20 * (setting.initialCharCount ?? 4) + 8, 240) : null;
    return (
      <View style={[styles.box, { width }]}>
        <Text look="note">{setting.placeholder ?? setting.name}</Text>
      </View>
    );
  }
  return (
    <View style={[styles.character, SentenceMarkup.GetWordContainerStyleBySentenceCommand(type)]}>
      <Text look="caption" style={styles.small}>
        {syllable === character ? '' : syllable}
      </Text>
      <Text style={[styles.hanzi, SentenceMarkup.GetWordStyleBySentenceCommand(type)]}>{character}</Text>
    </View>
  );
}

const nameMarks = (type: number) =>
  Object.entries(TEXT_MARK_TYPE)
    .filter(([, bit]) => type & bit)
    .map(([name]) => name.toLowerCase().replace('_', ' '))
    .join(', ');

/** What a marked word holds besides what it shows. */
function describeWord({ setting, text }: MarkedWord) {
  const { defaultValue, chnText, rightText } = setting;
  if (defaultValue) return `accepts ${[defaultValue].flat().join(' or ')}`;
  return [text, chnText ?? rightText].filter(Boolean).join(' → ');
}

function MarkedText() {
  const [text, setText] = useState(EXAMPLES.Marks);
  const { type, setting, words } = SentenceMarkup.ParseSentence(text);
  const { childStyleList, textAlign, flex, ...box } = SentenceMarkup.GetSentenceStyleBySentenceCommand(
    type,
    setting,
  );
  const pieces = words.flatMap(cutWord);
  const syllables = pinyin.syllables(pieces.map(({ character = ' ' }) => character).join(''));
  return (
    <Section title="Marked text">
      <View style={styles.examples}>
        {Object.entries(EXAMPLES).map(([name, example]) => (
          <Button key={name} title={name} kind="light" small onPress={() => setText(example)} />
        ))}
      </View>
      <Field label="Mark-up" value={text} onChange={setText} multiline />
      <View style={[styles.sentence, box]}>
        {pieces.map((piece, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is known by its place
          <View key={index} style={index === 0 && childStyleList?.[0]?.styleObj}>
            <SentencePiece {...piece} syllable={syllables[index]} />
          </View>
        ))}
      </View>
      <View style={styles.facts}>
        <Fact label="shown">{SentenceMarkup.GetPlainTextFromSentence(text)}</Fact>
        <Fact label="spoken">{SentenceMarkup.GetPlainTextFromSentenceForSpeechUse(text)}</Fact>
        {words.map(
          (word, index) =>
            word.type !== TEXT_MARK_TYPE.PLAIN_TEXT && (
              // biome-ignore lint/suspicious/noArrayIndexKey: a word is known by its place
              <Fact key={index} label={nameMarks(word.type)}>
                {describeWord(word) || '–'}
              </Fact>
            ),
        )}
      </View>
    </Section>
  );
}

type Comparison = { character: string; heard?: string; color: string };

/** A character of the reference, coloured by how it was said, and what was heard instead. */
function describeNode(node: AlignmentNode): Comparison {
  switch (node.op) {
    case 'M':
      return isSilent(node.letter)
        ? { character: node.from, color: AppColors.textQuiet }
        : { character: node.from, heard: node.to, color: COLORS.right };
    case 'S':
      return { character: node.from, heard: node.to, color: COLORS.replaced };
    case 'I':
      return { character: `(${node.letter})`, color: COLORS.extra };
    case 'D':
      return { character: node.letter, color: COLORS.missing };
  }
}

const Compared = ({ character, heard, color }: Comparison) => (
  <View style={styles.character}>
    <Text style={[styles.hanzi, { color }, color === COLORS.missing && styles.missing]}>{character}</Text>
    <Text look="caption" style={styles.small}>
      {heard === character ? '' : heard}
    </Text>
  </View>
);

function Speech() {
  const [reference, setReference] = useState('你好，她喜欢吃饺子。');
  const [heard, setHeard] = useState('好他喜观吃饺子吧');
  const { result } = handleCommonRecognitionResult(heard, reference);
  const counts = [
    [COLORS.right, `${result.matches} right`],
    [COLORS.replaced, `${result.substitutions} replaced`],
    [COLORS.extra, `${result.inserts} extra`],
    [COLORS.missing, `${result.deletes} missing`],
  ];
  return (
    <Section title="Speech">
      <Field label="Reference" value={reference} onChange={setReference} />
      <Field label="Heard" value={heard} onChange={setHeard} />
      <View style={styles.sentence}>
        {result.nodeArray?.map((node, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a character is known by its place
          <Compared key={index} {...describeNode(node)} />
        ))}
      </View>
      <View style={styles.verdict}>
        <Text look="large">{Math.round(result.accuracyScore ?? 0)}</Text>
        <View>
          <Text look="strong" style={[{ color: result.passed ? COLORS.right : COLORS.replaced }]}>
            {result.passed ? 'Passed' : 'Not passed'}
          </Text>
          <View style={styles.counts}>
            {counts.map(([color, text]) => (
              <Text key={color} look="note" style={{ color }}>
                {text}
              </Text>
            ))}
          </View>
        </View>
      </View>
    </Section>
  );
}

/** Try the mark-up of exercise texts, and how a spoken sentence is judged. */
export function SpeechPage() {
  const [isReady, setReady] = useState(false);
  useEffect(() => void pinyin.ready().then(() => setReady(true)), []);
  return (
    isReady && (
      <Sections>
        <MarkedText />
        <Speech />
      </Sections>
    )
  );
}

const styles = StyleSheet.create({
  examples: { flexDirection: 'row', gap: 8 },
  label: { marginBottom: 4 },
  input: {
    minHeight: AppSizes.touch,
    borderWidth: 1,
    borderColor: AppColors.border,
    borderRadius: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    ...TextLooks.body,
  },
  longInput: { minHeight: 66 },
  sentence: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 6 },
  character: { minWidth: 25, paddingHorizontal: 1.5, alignItems: 'center' },
  small: { minHeight: 16 },
  hanzi: { ...TextLooks.large, fontWeight: '400' },
  missing: { textDecorationLine: 'line-through' },
  box: {
    height: 30,
    marginTop: 16,
    marginHorizontal: 3,
    paddingHorizontal: 6,
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: AppColors.background,
  },
  facts: { gap: 4 },
  fact: { flexDirection: 'row', gap: 12 },
  factLabel: { width: 104 },
  factText: { flex: 1 },
  verdict: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10 },
});
