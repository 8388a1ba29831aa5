import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { SentenceText } from '#/components/chinese/SentenceText';
import { Button } from '#/components/ui/Button';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { ScalableText } from '#/components/ui/ScalableText';
import { Text, type TextProps } from '#/components/ui/Text';
import { locale } from '#/platform/locale';
import type { Example } from '#/services/dictionary/entries';
import { t } from '#/translations';
import { textsOf } from '#/translations/textsOf';
import { colors, texts } from './colors';

const own = textsOf('components.ui.bottompopexplanation');

/** What somebody asked for, and what has become of it. */
export type Explained<Asked, Entry> = {
  origin: Asked;
  /** Null when the dictionary has none. Absent as long as nobody knows. */
  entry?: Entry | null;
  /** Nobody could be asked. */
  hasFailed?: boolean;
};

/** The word or character that is explained. */
export const Subject = ({ children }: { children: ReactNode }) => (
  <View style={styles.subject}>{children}</View>
);

export const Body = ({ style, ...props }: TextProps) => (
  <SentenceText {...props} style={[texts.body, style]} />
);

type SectionProps = { title: Parameters<typeof own>[0]; children?: ReactNode };

export const Section = ({ title, children }: SectionProps) => (
  <View style={styles.section}>
    <ScalableText accessibilityRole="header" style={texts.title}>
      {own(title)}
    </ScalableText>
    {children}
  </View>
);

/** A member of a list, after its number. */
export const Numbered = ({ index, children }: { index: number; children: ReactNode }) => (
  <View style={styles.numbered}>
    <Body>{`${index + 1}.`}</Body>
    <View style={styles.member}>{children}</View>
  </View>
);

/** Sentences, in which the word that they are about stands out. */
export const Examples = ({ of: sentences, word }: { of: Example[]; word?: string }) =>
  sentences.length > 0 && (
    <Section title="sentences">
      {sentences.map(({ zh, en }, i) => (
        <Numbered key={i} index={i}>
          <Body>{en}</Body>
          <Body ref={locale.inChinese} style={locale.chineseFont}>
            {word
              ? zh.split(word).map((piece, place) => [
                  place > 0 && (
                    <ScalableText key={place} style={[locale.chineseFont, styles.word]}>
                      {word}
                    </ScalableText>
                  ),
                  piece,
                ])
              : zh}
          </Body>
        </Numbered>
      ))}
    </Section>
  );

type NoEntryProps = Omit<Explained<unknown, never>, 'origin'> & { onReload: () => void };

/** Stands in the place of an entry: it is awaited, it can't be had, or there is none. */
export function NoEntry({ entry, hasFailed = false, onReload }: NoEntryProps) {
  if (entry === null) return <Section title="noData" />;
  return (
    <View aria-busy={!hasFailed} style={styles.noEntry}>
      {hasFailed ? (
        <>
          <Text look="body" style={styles.failure}>
            {own('failure')}
          </Text>
          <Button small title={t('components.base.loadScreenErrorHandler:reload')} onPress={onReload} />
        </>
      ) : (
        <LoadingIndicator useNativeLoading="pop" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  subject: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    minHeight: 60,
    borderBottomWidth: 1,
    borderBottomColor: colors.rule,
  },
  section: { gap: AppSizes.paddingXs },
  numbered: { flexDirection: 'row', gap: AppSizes.paddingXs },
  member: { flex: 1 },
  word: { color: colors.word, fontWeight: '600' },
  noEntry: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: AppSizes.edge },
  failure: { color: AppColors.textQuiet, textAlign: 'center' },
});
