import { type ComponentProps, createContext, useContext } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { translateChinese } from '#/common/utils/language';
import { SentenceText } from '#/components/chinese/SentenceText';
import { SentenceView } from '#/components/chinese/SentenceView';
import { WordView } from '#/components/chinese/WordView';
import type { UnitSettings } from '../types';

/** What the runner's header switches, for all that is drawn in an exercise. */
export const Settings = createContext<UnitSettings>({});

type TranslationProps = {
  /** It stands where its sentence stands: in the middle, indented, in a bubble. */
  of: Pick<SentenceData, 'translation' | 'sentenceCommand' | 'sentenceCommandSetting'>;
  style?: StyleProp<TextStyle>;
};

/** A translation, while translations are switched on. */
export function Translation({ of: { translation, ...marks }, style }: TranslationProps) {
  if (!useContext(Settings).translationVisible) return null;
  return (
    <SentenceText
      sentenceCommand={marks.sentenceCommand}
      sentenceCommandSetting={marks.sentenceCommandSetting}
      style={[UnitStyles.defTranslationFont, style]}
    >
      {translateChinese(translation)}
    </SentenceText>
  );
}

type SentenceProps = Omit<ComponentProps<typeof SentenceView>, 'pinyinVisible'> & {
  /** The translation stands at the left, wherever the sentence does. */
  hasPlainTranslation?: boolean;
};

/** A sentence with what the header switches on: pinyin above it and its translation below. */
export const Sentence = ({ hasPlainTranslation = false, ...props }: SentenceProps) => (
  <>
    <SentenceView {...props} pinyinVisible={useContext(Settings).pinyinVisible ?? false} />
    <Translation of={hasPlainTranslation ? { translation: props.data.translation } : props.data} />
  </>
);

/** What an exercise asks. Where the text has no `sentenceCommand` it isn't shown: the learner has heard it. */
export const Question = ({ data }: { data?: SentenceData | null }) =>
  data?.words && data.sentenceCommand ? <Sentence data={data} /> : null;

type WordProps = Omit<ComponentProps<typeof WordView>, 'pinyinVisible'>;

/** A word with pinyin above it while that is switched on. */
export const PinyinWord = (props: WordProps) => (
  <WordView {...props} pinyinVisible={useContext(Settings).pinyinVisible ?? false} />
);

/** The same with its translation. */
export const Word = (props: WordProps) => (
  <>
    <PinyinWord {...props} />
    <Translation of={{ translation: props.data.translation, sentenceCommand: props.data.command }} />
  </>
);
