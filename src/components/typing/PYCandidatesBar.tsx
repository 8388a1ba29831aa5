import { useEffect, useRef } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors } from '#/common/theme';
import { FlatList } from '#/components/ui/FlatList';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import { locale } from '#/platform/locale';
import { t } from '#/translations';
import { texts } from './colors';
import { PYIMEManager, useIME } from './PYIMEManager';

type Props = {
  height?: number;
  /** In place of the bar's own style. */
  style?: StyleProp<ViewStyle>;
  /** What the button for the radicals does, if its owner shows them itself. */
  onRadical?: () => void;
};

function toggleRadicals() {
  const isOpen = !PYIMEManager.showRadical();
  PYIMEManager.setShowRadical(isOpen);
  PYIMEManager.scrollFocusInput(isOpen ? PYIMEManager.radicalViewHeight() : 0);
}

/** The Chinese for what is being typed, to be picked with a tap. The field keeps the focus. */
export function PYCandidatesBar({ height: given, style, onRadical = toggleRadicals }: Props) {
  const mode = useIME('inputMode', PYIMEManager.inputMode);
  const letters = useIME('inputChars', PYIMEManager.inputChars);
  const candidates = useIME('inputChars', PYIMEManager.candidates);
  const isWaiting = useIME('inputChars', PYIMEManager.awaitsDictionary);
  const hasRadicals = useIME('enableRadical', PYIMEManager.isRadicalEnabled);
  const list = useRef<FlatList<string>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: new candidates begin with the first
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [candidates]);

  const height = given ?? StyleSheet.flatten(style)?.height ?? PYIMEManager.editBarHeight();
  return (
    <View {...focus.untouched} style={style ?? [styles.bar, { height }]}>
      <View {...focus.offered} style={styles.list}>
        <FlatList
          ref={list}
          horizontal
          keyboardShouldPersistTaps="always"
          showsHorizontalScrollIndicator={false}
          data={candidates}
          keyExtractor={(candidate) => candidate}
          ListEmptyComponent={
            isWaiting ? (
              <ActivityIndicator color={AppColors.accent} style={[styles.candidate, { height }]} />
            ) : null
          }
          renderItem={({ item }) => (
            <Touchable
              style={[styles.candidate, { height }]}
              onPress={() => PYIMEManager.pickCandidate(letters, item)}
            >
              <Text ref={locale.inChinese} style={[texts.typed, locale.chineseFont]}>
                {item}
              </Text>
            </Touchable>
          )}
        />
      </View>
      <View style={styles.separator} />
      {hasRadicals ? (
        <Touchable style={[styles.radicals, { height }]} onPress={onRadical}>
          <Text style={texts.typed}>{t('components.ui.pyCandidatesBar:radical')}</Text>
        </Touchable>
      ) : (
        <Touchable style={[styles.mode, { height }]} onPress={() => PYIMEManager.setInputMode(mode ? 0 : 1)}>
          <Text style={texts.typed}>{mode ? '中' : 'A'}</Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    // A border would push the words below the lower edge, and the page could be scrolled by it.
    boxShadow: `inset 0 ${StyleSheet.hairlineWidth}px 0 ${AppColors.border}`,
  },
  list: { flex: 1 },
  candidate: { minWidth: 44, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  separator: {
    alignSelf: 'stretch',
    marginVertical: 6,
    width: StyleSheet.hairlineWidth,
    backgroundColor: AppColors.border,
  },
  radicals: { paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  mode: { width: 48, alignItems: 'center', justifyContent: 'center' },
});
