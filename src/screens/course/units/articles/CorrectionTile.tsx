import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { AppColors } from '#/common/theme';
import { colors as blankColors, texts } from '#/components/blanks/colors';
import { ChineseText } from '#/components/chinese/ChineseText';
import { WordSign } from '#/components/chinese/WordSign';
import { Icon } from '#/platform/icons';
import { textSize } from '#/platform/textSize';
import { BlinkingCursor } from '../shared/BlinkingCursor';
import { Piece } from '../shared/Piece';

type Props = {
  /** The character as it stands in the sentence. */
  text: string;
  /** What the student has written in its place. */
  userText?: string;
  /** It is being corrected: what is written next comes here. */
  isCurrent: boolean;
  mark?: 'yes' | 'no';
  /** What would have been right, below it. */
  right?: string;
  /** A correction can be taken back. */
  canReset: boolean;
  onPress: () => void;
};

/** A character of a sentence that may have to be corrected. */
export function CorrectionTile({ text, userText, isCurrent, mark, right, canReset, onPress }: Props) {
  const scale = textSize.useScale();
  const isCorrected = userText !== undefined;
  return (
    <View style={styles.place}>
      <Piece
        accessibilityRole="checkbox"
        aria-checked={isCorrected}
        aria-current={isCurrent}
        mark={mark ?? (isCorrected ? 'picked' : undefined)}
        sign="none"
        hitSlop={HIT}
        style={[
          styles.tile,
          { minWidth: 34 * scale, minHeight: 38 * scale },
          isCurrent ? styles.current : UnitStyles.blockSelect,
        ]}
        onPress={onPress}
      >
        {(ink) => (
          <>
            <ChineseText style={[ink, isCurrent && styles.away]}>{userText ?? text}</ChineseText>
            {isCurrent && (
              <View style={styles.cursor}>
                <BlinkingCursor height={24 * scale} />
              </View>
            )}
          </>
        )}
      </Piece>
      {isCorrected && mark && <WordSign kind={mark} style={styles.sign} />}
      {isCorrected && canReset && (
        <View style={styles.undo}>
          <Icon set="FontAwesome5" name="undo-alt" size={8} color={AppColors.textWhite} />
        </View>
      )}
      {right && <ChineseText style={texts.tip}>{right}</ChineseText>}
    </View>
  );
}

/** Up to the neighbours. */
const HIT = { top: 5, bottom: 5, left: 4, right: 4 };

const styles = StyleSheet.create({
  place: { alignItems: 'center' },
  tile: { paddingHorizontal: 6, borderRadius: 3 },
  current: { ...UnitStyles.blockSelectCurrent, boxShadow: `0 2px 0 ${blankColors.cursorLine}` },
  away: { opacity: 0 },
  cursor: { position: 'absolute' },
  // On white, else the frame shows through.
  sign: { top: -6, right: -6, borderRadius: 6, backgroundColor: blankColors.noGround },
  undo: {
    position: 'absolute',
    top: -7,
    right: -7,
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: AppColors.link,
    pointerEvents: 'none',
  },
});
