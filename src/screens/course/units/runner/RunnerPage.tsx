import { type ComponentProps, memo, type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { isDeepEqual } from '#/common/utils/values';
import { useInputMethod } from '#/components/typing/useInputMethod';
import { AppHeader } from '#/components/ui/AppHeader';
import { BackButton, HeaderBody, HeaderLeft, HeaderRight, HeaderTitle } from '#/components/ui/Header';
import { ExerciseFrame } from '../shared/ExerciseFrame';
import { HeldWayOn } from '../shared/NoWayOn';
import { AidButton } from './AidButton';
import type { Aid } from './aids';

type PageHeaderProps = {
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
};

export type RunnerPageProps = PageHeaderProps & {
  /** The way on; it appears once the exercise is answered. */
  onContinue?: () => void;
  /** It needn't wait until nobody writes. */
  isHandedIn?: boolean;
  /** What the way on is called, where it has a name of its own. */
  continueTitle?: string;
  /** Stays below the exercise, where no way on rises. */
  footer?: ReactNode;
  /** The exercise on the page, if there is one. */
  unitType?: string;
  /** Over the exercise and its footer. The header stays in reach. */
  overlay?: ReactNode;
  /** The screen's own. */
  placeMessages?: ComponentProps<typeof ExerciseFrame>['placeMessages'];
  children: ReactNode;
};

/** Not below the header: there stands what the exercise lets be pressed. */
const REACH = { top: 50, left: 50, right: 50 };
/** Not over the aids beside it, and a browser would scroll to what lies beyond the right edge. */
const REACH_AT_RIGHT = { top: 50 };

/** An answer changes nothing of it: it isn't drawn again then. */
const PageHeader = memo(function PageHeader({
  title,
  counter,
  closesAtRight = false,
  aids = {},
  onSwitch,
  onClose,
}: PageHeaderProps) {
  const switches = Object.entries(aids) as [Aid, boolean][];
  // On both sides, or phones move the title away from the middle. A long one takes its room from the left.
  const flexBasis = 40 * switches.length;
  const cross = <BackButton closes hitSlop={closesAtRight ? REACH_AT_RIGHT : REACH} onPress={onClose} />;
  return (
    <AppHeader>
      <HeaderLeft style={{ flexBasis, flexShrink: 1000 }}>
        {!closesAtRight && cross}
        {counter && (
          <View collapsable={false} aria-live="polite" style={styles.counter}>
            <HeaderTitle>{counter}</HeaderTitle>
          </View>
        )}
      </HeaderLeft>
      <HeaderBody style={switches.length === 0 && styles.alone}>
        {/* The exercise before has taken the focus along: this tells of a new one, unless Android collapses it. */}
        <View collapsable={false} aria-live="polite">
          {title && <HeaderTitle>{title}</HeaderTitle>}
        </View>
      </HeaderBody>
      <HeaderRight style={{ flexBasis, flexShrink: 0 }}>
        {switches.map(([aid, isOn]) => (
          <AidButton key={aid} aid={aid} isOn={isOn} onPress={() => onSwitch?.(aid)} />
        ))}
        {closesAtRight && cross}
      </HeaderRight>
    </AppHeader>
  );
}, isDeepEqual);

/** The frame around the exercises that a runner shows one after the other. */
export function RunnerPage({
  onContinue,
  isHandedIn,
  continueTitle,
  footer,
  unitType,
  overlay,
  placeMessages,
  children,
  ...header
}: RunnerPageProps) {
  useInputMethod();
  const [isHeld, hold] = useState(false);
  const wayOn = useMemo(() => ({ isHeld, hold }), [isHeld]);
  return (
    <View style={styles.page}>
      <PageHeader {...header} />
      <ExerciseFrame
        unitType={unitType}
        keepsRoom={!footer}
        title={continueTitle}
        onContinue={isHeld ? undefined : onContinue}
        isHandedIn={isHandedIn}
        placeMessages={placeMessages}
      >
        <HeldWayOn value={wayOn}>{children}</HeldWayOn>
      </ExerciseFrame>
      {footer}
      {overlay}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: AppColors.cardBackground },
  // In line with the exercise below it.
  counter: { marginLeft: AppSizes.edge - 4 },
  // Where only the cross stands beside it, a long progress shows its numbers on a narrow phone, too.
  alone: { maxWidth: '70%' },
});
