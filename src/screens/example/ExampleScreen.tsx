import { Logger } from '#/common/Logger';
import type { WordData } from '#/common/sentence/types';
import { CharPinyinCell } from '#/components/chinese/CharPinyinCell';
import { PinyinText } from '#/components/chinese/PinyinText';
import { WordView } from '#/components/chinese/WordView';
import { Text } from '#/components/ui/Text';
import { SafeAreaView } from '#/platform/safeArea';
import { colors } from './colors';

const ASK: WordData = {
  chars: ['打', '听'],
  syllables: ['da3', 'ting1'],
  translation: { en: 'to ask about' },
};

/** The pieces that Chinese texts are made of. Nothing leads here: it is opened by its name. */
export const ExampleScreen = () => (
  <SafeAreaView>
    <Text>Example</Text>
    <PinyinText data="da3" />
    <CharPinyinCell data={{ char: '你', pinyin: 'ni2' }} style={{ marginTop: 50, color: colors.character }} />
    <WordView
      data={ASK}
      onPress={() => Logger.log('word has been pressed')}
      onLetterPress={() => Logger.log('letter has been pressed')}
    />
  </SafeAreaView>
);
