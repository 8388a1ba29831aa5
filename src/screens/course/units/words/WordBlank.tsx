import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import type { WordData } from '#/common/sentence/types';
import { UnitStyles } from '#/common/styles/UnitStyles';
import { colors, texts } from '#/components/blanks/colors';
import { ChineseText } from '#/components/chinese/ChineseText';
import { WordSign } from '#/components/chinese/WordSign';
import { WordView } from '#/components/chinese/WordView';
import { Covered } from '#/components/ui/ReadonlyCover';
import { textSize } from '#/platform/textSize';
import { textsOf } from '#/translations/textsOf';
import { BlinkingCursor } from '../shared/BlinkingCursor';
import { Piece } from '../shared/Piece';

const t = textsOf('screens.course.unit');

type Props = {
  /** What has been put there. */
  word?: WordData;
  /** What belongs there. It is told below a wrong word. */
  right?: WordData;
  mark?: 'yes' | 'no';
  /** The next word comes here. */
  isCurrent: boolean;
  cursor?: Ref<View>;
  /** Nothing can be put there or taken away any more. */
  isResting: boolean;
  onPress: () => void;
};

/** The place of a word that is missing in a text. */
export function WordBlank({ word, right, mark, isCurrent, cursor, isResting, onPress }: Props) {
  const scale = textSize.useScale();
  return (
    <View style={styles.place}>
      <Covered value={isResting}>
        <Piece
          mark={mark}
          sign="none"
          accessibilityLabel={word ? undefined : t('gap')}
          aria-current={isCurrent}
          hitSlop={HIT}
          style={[
            styles.blank,
            { minWidth: 40 * scale, minHeight: 30 * scale },
            isCurrent ? styles.current : UnitStyles.blockAnswer,
          ]}
          onPress={onPress}
        >
          {(ink) => (
            <>
              {word && <WordView data={word} pinyinVisible={false} style={{ marginVertical: 0, ...ink }} />}
              {word && mark && <WordSign kind={mark} style={styles.sign} />}
              {isCurrent && (
                <View ref={cursor} style={styles.cursor}>
                  <BlinkingCursor height={24 * scale} />
                </View>
              )}
            </>
          )}
        </Piece>
      </Covered>
      {mark === 'no' && <ChineseText style={texts.tip}>{right?.chars.join('')}</ChineseText>}
    </View>
  );
}

/** Up to the lines above and below. */
const HIT = { top: 7, bottom: 7, left: 4, right: 4 };

const styles = StyleSheet.create({
  place: { alignItems: 'center', marginHorizontal: 4, marginVertical: 5 },
  blank: { paddingHorizontal: 9, borderRadius: 3 },
  current: { ...UnitStyles.blockSelectCurrent, boxShadow: `0 2px 0 ${colors.cursorLine}` },
  cursor: { position: 'absolute', top: 2, left: 10 },
  // On white, else the frame shows through.
  sign: { top: -6, right: -6, borderRadius: 6, backgroundColor: colors.noGround },
});
