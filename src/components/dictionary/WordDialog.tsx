import { type Ref, useContext, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppSizes } from '#/common/theme';
import { ChineseText } from '#/components/chinese/ChineseText';
import { LookUp } from '#/components/chinese/LookUp';
import { WordView } from '#/components/chinese/WordView';
import { CommonModal } from '#/components/ui/CommonModal';
import { DictionaryService } from '#/services/dictionary/DictionaryService';
import type { DictionaryWordEntry } from '#/services/dictionary/entries';
import { t } from '#/translations';
import { textsOf } from '#/translations/textsOf';

const own = textsOf('screens.course.units.d1unit');

const Line = ({ children }: { children: string }) => <ChineseText>{children}</ChineseText>;

const Words = ({ title, of: words }: { title: 'synonym' | 'antonym'; of: string[] }) =>
  words.length > 0 && <Line>{`${own(title)}: ${words.join(', ')}`}</Line>;

const Entry = ({ chars, syllables, translation, synonym, antonym, sentences }: DictionaryWordEntry) => (
  <View style={styles.entry}>
    <WordView data={{ chars, syllables }} style={UnitStyles.fontSize20} />
    <Line>{translation}</Line>
    <Words title="synonym" of={synonym} />
    <Words title="antonym" of={antonym} />
    {sentences.map(({ zh, en }, i) => (
      <View key={i}>
        <Line>{zh}</Line>
        <Line>{en}</Line>
      </View>
    ))}
  </View>
);

export type WordDialogHandle = {
  /** Looks a word up and opens with its entry. When nobody can be asked, nothing happens. */
  show: (chars: string[]) => void;
};

/** A short entry of the dictionary, for an exercise that keeps its place. */
export function WordDialog({ ref }: { ref: Ref<WordDialogHandle> }) {
  const mayLookUp = useContext(LookUp);
  const modal = useRef<CommonModal>(null);
  const asked = useRef<string[]>(null);
  useImperativeHandle(ref, () => ({
    async show(chars) {
      if (!mayLookUp) return;
      asked.current = chars;
      const entry = await DictionaryService.findWordOfExercise(chars).catch(() => null);
      if (!entry || asked.current !== chars) return;
      modal.current?.show({
        showModalHeader: true,
        headerSubject: own('interpretation'),
        showCloseButton: true,
        body: entry.chars.length > 0 ? <Entry {...entry} /> : t('components.ui.bottompopexplanation:noData'),
      });
    },
  }));
  return (
    <CommonModal
      childRef={(dialog) => {
        modal.current = dialog;
      }}
    />
  );
}

const styles = StyleSheet.create({ entry: { gap: AppSizes.paddingXs } });
