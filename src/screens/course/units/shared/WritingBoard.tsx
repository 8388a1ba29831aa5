import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { StrokeOrderHtml } from '#/components/strokes/StrokeOrderHtml';
import { StrokePage, type StrokePageHandle } from '#/components/strokes/StrokePage';
import { Touchable } from '#/components/ui/Touchable';
import { Icon, type IconName } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import type { RunnerProps, UnitMode } from '../types';
import { Sign } from './Sign';
import { useIsLow } from './useIsLow';

const t = textsOf('screens.course.unit');

/** What stands above and below the board in a low window. */
const AROUND = 200;

type Props = Pick<RunnerProps, 'onContinue' | 'onPostpone'> & {
  char: string;
  mode: UnitMode;
  /** "fail" after each wrong stroke, "correct" after each right one, "complete" at the end. */
  onMessage?: (message: string) => void;
};

/** On which a character is written stroke by stroke. Who practises may also watch how it is done. */
export function WritingBoard({ char, mode, onMessage, ...ways }: Props) {
  const page = useRef<StrokePageHandle>(null);
  const { height } = useWindowDimensions();
  const isLow = useIsLow();
  const side = Math.max(height - AROUND, 120);
  const [stage, setStage] = useState<'shown' | 'writing' | 'written'>('shown');
  const hear = (message: string) => {
    if (message === 'complete') setStage('written');
    onMessage?.(message);
  };
  const ask = (request: 'animate' | 'quiz') => {
    setStage(request === 'quiz' ? 'writing' : 'shown');
    page.current?.ask(request);
  };
  const done = <Sign mark="yes" />;
  return (
    <View style={[styles.board, isLow && styles.low]}>
      <StrokePage
        {...ways}
        ref={page}
        page={StrokeOrderHtml.getWritingBoardHtml}
        char={char}
        onMessage={hear}
        style={isLow ? { width: side, height: side } : styles.page}
      >
        {stage === 'written' && (isLow ? <View style={styles.corner}>{done}</View> : done)}
        <View style={[styles.buttons, isLow && styles.beside]}>
          {mode === 0 && <BoardButton label={t('play')} icon="play" onPress={() => ask('animate')} />}
          <BoardButton
            label={t('write')}
            icon="pencil"
            isOn={stage === 'writing'}
            onPress={() => ask('quiz')}
          />
        </View>
      </StrokePage>
    </View>
  );
}

type ButtonProps = { label: string; icon: IconName; isOn?: boolean; onPress: () => void };

const BoardButton = ({ label, icon, isOn = false, onPress }: ButtonProps) => (
  <Touchable
    accessibilityLabel={label}
    aria-pressed={isOn}
    style={[styles.button, isOn && styles.on]}
    onPress={onPress}
  >
    <Icon name={icon} size={24} color={AppColors.textPrimary} />
  </Touchable>
);

const styles = StyleSheet.create({
  board: { alignSelf: 'center', width: '100%', maxWidth: 300, gap: AppSizes.padding },
  page: { height: 330 },
  // Its buttons are beside it.
  low: { flexDirection: 'row', width: 'auto', maxWidth: '100%' },
  /** Of the board itself. */
  corner: { width: 0, marginLeft: -AppSizes.padding },
  beside: { flexDirection: 'column', gap: AppSizes.padding },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 40,
    minHeight: 64,
  },
  button: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.board,
  },
  on: { boxShadow: `0 0 0 2px ${AppColors.cardBackground}, 0 0 0 4px ${AppColors.textPrimary}` },
});
