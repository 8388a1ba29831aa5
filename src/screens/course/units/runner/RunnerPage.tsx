import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { BackButton, HeaderBody, HeaderLeft, HeaderRight, HeaderTitle } from '#/components/ui/Header';
import { initialInsets } from '#/platform/safeArea';
import { ContinueFooter, FOOTER } from '../shared/ContinueFooter';
import { AidButton } from './AidButton';
import type { Aid } from './aids';

export type RunnerPageProps = {
  /** Which exercise is shown, and of how many. */
  title?: string;
  /** The same at the left, where the aids need the room. */
  counter?: string;
  /** The cross stands behind the aids. */
  closesAtRight?: boolean;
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

/** Not below the header: there stands what the exercise lets be pressed. Nor over the aids beside it. */
const REACH = { top: 50, left: 50, right: 50 };
const REACH_AT_RIGHT = { ...REACH, left: 0 };

/** The frame around the exercises that a runner shows one after the other. */
export function RunnerPage({
  title,
  counter,
  closesAtRight = false,
  aids = {},
  onSwitch,
  onClose,
  onContinue,
  hasFoot = false,
  overlay,
  children,
}: RunnerPageProps) {
  const switches = Object.entries(aids) as [Aid, boolean][];
  const cross = <BackButton closes hitSlop={closesAtRight ? REACH_AT_RIGHT : REACH} onPress={onClose} />;
  return (
    <View style={styles.page}>
      <AppHeader>
        <HeaderLeft>
          {!closesAtRight && cross}
          {counter && (
            <View style={styles.counter}>
              <HeaderTitle>{counter}</HeaderTitle>
            </View>
          )}
        </HeaderLeft>
        <HeaderBody>{title && <HeaderTitle>{title}</HeaderTitle>}</HeaderBody>
        <HeaderRight style={{ minWidth: 40 * switches.length }}>
          {switches.map(([aid, isOn]) => (
            <AidButton key={aid} aid={aid} isOn={isOn} onPress={() => onSwitch?.(aid)} />
          ))}
          {closesAtRight && cross}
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
  // In line with the exercise below it.
  counter: { marginLeft: AppSizes.edge - 4 },
  exercise: { flex: 1 },
  aboveFooter: { marginBottom: FOOTER + initialInsets.bottom },
});
