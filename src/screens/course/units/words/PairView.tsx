import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors, AppSizes } from '#/common/theme';
import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { ChineseText } from '#/components/chinese/ChineseText';
import { BottomPopInput } from '#/components/typing/BottomPopInput';
import type { Ending } from '#/components/typing/ending';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { Sign } from '../shared/Sign';
import type { Pair } from './pairs';

const t = textsOf('screens.course.units.poea7unit');

type Props = {
  of: Pair;
  mark?: 'yes' | 'no';
  /** Of its phrases. */
  onPress?: () => void;
  /** Pinyin and meaning can be written. */
  onWrite?: (written: Partial<Pair>) => void;
  onLeave?: (ending: Ending) => void;
};

/** Two phrases that have been joined, between their pinyin and their meaning. */
export function PairView({ of: pair, mark, onPress, onWrite, onLeave }: Props) {
  const ink = mark ? inks[mark] : inks.none;
  const written = (kind: 'pinyin' | 'meaning', placeholder: string, show?: (text: string) => string) => {
    const text = pair[kind];
    if (onWrite)
      return (
        <BottomPopInput
          value={text}
          show={show}
          placeholder={placeholder}
          isForeign
          style={[UnitStyles.ContainerStyle, UnitStyles.CenterConversation, styles.input]}
          onChangeText={(changed) => onWrite({ [kind]: changed })}
          closeCallback={(_, ending) => onLeave?.(ending)}
        />
      );
    if (!text) return null;
    return (
      <ScalableText style={[UnitStyles.defTranslationFontPoea7, styles.written, ink]}>
        {show?.(text) ?? text}
      </ScalableText>
    );
  };
  const Phrases = onPress ? Touchable : View;
  return (
    <View style={[styles.pair, mark && styles[mark]]}>
      {written('pinyin', t('pinyin'), convertToPinyin)}
      <Phrases style={styles.phrases} onPress={onPress}>
        <ChineseText style={[styles.text, ink]}>{pair.text}</ChineseText>
      </Phrases>
      {written('meaning', t('translation'))}
      {mark && <Sign mark={mark} />}
    </View>
  );
}

const inks = StyleSheet.create({
  none: { color: colors.phraseText },
  yes: { color: AppColors.textWhite },
  no: { color: colors.wrong },
});

const styles = StyleSheet.create({
  pair: {
    alignSelf: 'center',
    alignItems: 'center',
    marginBottom: 10,
    paddingHorizontal: AppSizes.edge,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.phrase,
    backgroundColor: colors.phrase,
  },
  yes: { borderColor: colors.right, backgroundColor: colors.right },
  no: { borderColor: colors.wrong },
  phrases: { justifyContent: 'center', minHeight: AppSizes.touch },
  text: { textAlign: 'center' },
  written: { marginVertical: 8, textAlign: 'center' },
  input: { marginVertical: 8, paddingVertical: 7, backgroundColor: AppColors.cardBackground },
});
