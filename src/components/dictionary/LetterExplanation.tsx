import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { CharPinyinCell, type Letter } from '#/components/chinese/CharPinyinCell';
import { PinyinText } from '#/components/chinese/PinyinText';
import { Speaker } from '#/components/media/Speaker';
import { StrokeOrderHtml } from '#/components/strokes/StrokeOrderHtml';
import { StrokePage } from '#/components/strokes/StrokePage';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { addresses } from '#/services/dictionary/addresses';
import type { Definition, DictionaryLetterEntry } from '#/services/dictionary/entries';
import { t } from '#/translations';
import { colors, texts } from './colors';
import { meaningOf } from './meaning';
import { Body, Examples, type Explained, NoEntry, Numbered, Section, Subject } from './parts';

/** How a character may be read, and what it means then. */
const Reading = ({ of: { pinyin, explanations } }: { of: Definition }) => (
  <>
    <View style={styles.reading}>
      <Speaker kind="entry" path={addresses.syllableSound(pinyin)} />
      <PinyinText data={pinyin} style={texts.reading} />
    </View>
    {explanations.length > 0 && (
      <View style={styles.meanings}>
        {explanations.map((explanation, i) => {
          const { en, zh } = explanation.characteristic;
          return (
            <Numbered key={i} index={i}>
              {en && zh && <Body>{t('components.ui.bottompopexplanation:characteristic', { en, zh })}</Body>}
              <Body>{meaningOf(explanation)}</Body>
            </Numbered>
          );
        })}
      </View>
    )}
  </>
);

type Props = Explained<Letter, DictionaryLetterEntry> & {
  /** To the word in which it stands. */
  onBack?: () => void;
  onReload: () => void;
};

/** The readings of a character, and how it is written. */
export const LetterExplanation = ({ origin, entry, hasFailed, onBack, onReload }: Props) => (
  <>
    <Subject>
      {onBack && (
        <Touchable
          accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
          style={styles.back}
          onPress={onBack}
        >
          <Icon name="arrow-back" size={25} color={AppColors.textPrimary} />
        </Touchable>
      )}
      <CharPinyinCell data={origin} style={texts.subject} />
    </Subject>
    {entry ? (
      <>
        {entry.definitions.length > 0 && (
          <Section title="definitions">
            {entry.definitions.map((definition, i) => (
              <Reading key={i} of={definition} />
            ))}
          </Section>
        )}
        <Examples of={entry.sentences} />
      </>
    ) : (
      <NoEntry entry={entry} hasFailed={hasFailed} onReload={onReload} />
    )}
    {entry !== undefined && (
      <Section title="letterGif">
        <StrokePage
          page={StrokeOrderHtml.getBottomPopExplanationBaseHtml}
          char={origin.char}
          style={styles.strokes}
        />
      </Section>
    )}
  </>
);

const styles = StyleSheet.create({
  back: {
    width: AppSizes.touch,
    height: AppSizes.touch,
    marginLeft: -10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  reading: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  meanings: { padding: AppSizes.paddingSml, borderRadius: 5, backgroundColor: colors.meanings },
  strokes: { width: 130, height: 140 },
});
