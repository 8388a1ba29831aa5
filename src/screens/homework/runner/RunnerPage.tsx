import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { BackButton, HeaderBody, HeaderLeft, HeaderRight, HeaderTitle } from '#/components/ui/Header';
import { initialInsets } from '#/platform/safeArea';
import { ContinueFooter, FOOTER } from '#/screens/course/units/shared/ContinueFooter';
import { textsOf } from '#/translations/textsOf';
import { AidButton } from './AidButton';
import type { Aid } from './aids';

const t = textsOf('screens.homework.homeworkunit');

type Props = {
  /** Which exercise is shown, and of how many. Without them the header has its cross alone. */
  place?: { number: number; total: number | null };
  /** What the learner may switch, and whether it is on. */
  aids?: Partial<Record<Aid, boolean>>;
  onSwitch?: (aid: Aid) => void;
  onClose: () => void;
  /** The way on; it appears once the exercise is answered. */
  onContinue?: () => void;
  /** Whether the exercise has a foot of its own, such as a box to speak into: the footer pushes it up. */
  hasFoot?: boolean;
  /** Over the exercise and its footer. The header stays in reach. */
  overlay?: ReactNode;
  children: ReactNode;
};

/** Not below the header: there stands what the exercise lets be pressed. */
const REACH = { top: 50, left: 50, right: 50 };

/** The frame around the exercises of a homework or a review. */
export function RunnerPage({
  place,
  aids = {},
  onSwitch,
  onClose,
  onContinue,
  hasFoot = false,
  overlay,
  children,
}: Props) {
  const switches = Object.entries(aids) as [Aid, boolean][];
  return (
    <View style={styles.page}>
      <AppHeader>
        <HeaderLeft>
          <BackButton closes hitSlop={REACH} onPress={onClose} />
        </HeaderLeft>
        <HeaderBody>
          {place && <HeaderTitle>{`${t('headertitle')}${place.number}/${place.total}`}</HeaderTitle>}
        </HeaderBody>
        <HeaderRight style={{ minWidth: 40 * switches.length }}>
          {switches.map(([aid, isOn]) => (
            <AidButton key={aid} aid={aid} isOn={isOn} onPress={() => onSwitch?.(aid)} />
          ))}
        </HeaderRight>
      </AppHeader>
      <View style={[styles.exercise, !hasFoot && styles.aboveFooter]}>{children}</View>
      {onContinue && <ContinueFooter isOver={!hasFoot} onContinue={onContinue} />}
      {overlay}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: AppColors.cardBackground },
  exercise: { flex: 1 },
  aboveFooter: { marginBottom: FOOTER + initialInsets.bottom },
});
