import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { NameText } from '#/components/ui/NameText';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { TurningRing } from '#/components/ui/TurningRing';
import { Gradient } from '#/platform/gradient';
import { Icon } from '#/platform/icons';

type Waiting = {
  colors: readonly [string, string];
  picture: ReactNode;
  badges?: string[];
  /** A name that somebody has given, in place of a title. */
  name?: string;
  title?: string;
  note?: string;
  /** The note tells of a date that has passed. */
  isLate?: boolean;
  action: string;
  /** What the card leads to is still on its way to the phone. */
  isBusy?: boolean;
  onPress: () => void;
};

/** Something that waits for the student. All of the card is one button, whatever looks like a smaller one. */
export const WaitingCard = ({
  colors,
  picture,
  badges = [],
  name,
  title,
  note,
  isLate = false,
  action,
  isBusy = false,
  onPress,
}: Waiting) => (
  <Touchable onPress={onPress}>
    <Gradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.waiting}>
      <View style={styles.texts}>
        {badges.length > 0 && (
          <View style={styles.badges}>
            {badges.map((badge) => (
              <ScalableText key={badge} look="caption" style={[styles.badge, styles.dark]}>
                {badge}
              </ScalableText>
            ))}
          </View>
        )}
        {name ? <NameText look="title">{name}</NameText> : <ScalableText look="title">{title}</ScalableText>}
        {note && isLate && (
          <View style={[styles.badge, styles.late]}>
            <Icon name="alert-circle" size={14} color={AppColors.ground.danger} />
            <ScalableText look="caption" style={styles.lateText}>
              {note}
            </ScalableText>
          </View>
        )}
        {note && !isLate && (
          <ScalableText look="note" style={styles.dark}>
            {note}
          </ScalableText>
        )}
        <View style={[styles.pill, !isBusy && styles.ready]}>
          {isBusy && (
            <TurningRing
              radius={9}
              borderWidth={2}
              percentage={0.3}
              backColor={AppColors.ring}
              frontColor={AppColors.textPrimary}
            />
          )}
          <ScalableText look="strong">{action}</ScalableText>
        </View>
      </View>
      {picture}
    </Gradient>
  </Touchable>
);

type Done = { color: string; title: string; note: string };

/** Nothing waits here: a kind word. */
export const DoneCard = ({ color, title, note }: Done) => (
  <View style={[styles.done, { borderColor: color }]}>
    <View style={[styles.disc, { backgroundColor: color }]}>
      <Icon name="checkmark" size={26} color={AppColors.textPrimary} />
    </View>
    <View style={styles.texts}>
      <ScalableText look="title">{title}</ScalableText>
      <ScalableText look="note">{note}</ScalableText>
    </View>
  </View>
);

const card = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: AppSizes.edge,
  padding: AppSizes.edge,
  borderRadius: AppSizes.corner,
} as const;

const styles = StyleSheet.create({
  waiting: { ...card, gap: AppSizes.paddingXs, minHeight: 156 },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginBottom: 2 },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: AppColors.cardBackground,
  },
  dark: { color: AppColors.textPrimary },
  /** It may reach below the edge of the picture, which is free. */
  late: { flexDirection: 'row', alignItems: 'center', gap: 4, marginRight: -AppSizes.paddingSml },
  lateText: { flexShrink: 1, color: AppColors.ground.danger },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minWidth: 100,
    minHeight: 36,
    marginTop: AppSizes.paddingSml,
    paddingHorizontal: AppSizes.edge,
    borderRadius: 18,
  },
  ready: { backgroundColor: AppColors.cardBackground },
  done: { ...card, minHeight: 76, borderWidth: 1.5, backgroundColor: AppColors.cardBackground },
  disc: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});
