import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Avatar } from '#/components/ui/Avatar';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import type { Participant } from './types';

const t = textsOf('screens.conversation.list');

type Props = {
  person: Participant;
  /** Shows a sign that takes the person out. */
  onRemove?: () => void;
};

/** Somebody's picture with the name below it. Several stand beside each other. */
export const MemberCell = ({ person, onRemove }: Props) => (
  <View style={styles.cell}>
    <Avatar icon={person.icon ?? person} size={48} />
    <Text look="caption" numberOfLines={2} style={styles.name}>
      {person.fullName}
    </Text>
    {onRemove && (
      <Touchable
        accessibilityLabel={`${t('delete')}: ${person.fullName}`}
        hitSlop={8}
        style={styles.remove}
        onPress={onRemove}
      >
        <Icon name="remove" size={14} color={AppColors.textWhite} />
      </Touchable>
    )}
  </View>
);

/** What stands among the members, such as the way to more of them, is as large as one of them. */
export const memberCell = { width: 72, minHeight: 80, alignItems: 'center', paddingTop: 10 } as const;

const SIGN = 20;

const styles = StyleSheet.create({
  cell: memberCell,
  name: { marginTop: 4, maxWidth: 68, textAlign: 'center', color: AppColors.textPrimary },
  remove: {
    position: 'absolute',
    top: 10 - SIGN / 3,
    right: 12 - SIGN / 3,
    width: SIGN,
    height: SIGN,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIGN / 2,
    borderWidth: 1.5,
    borderColor: AppColors.cardBackground,
    backgroundColor: AppColors.ground.danger,
  },
});

export const memberGrid = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  paddingHorizontal: AppSizes.paddingXs,
  paddingBottom: AppSizes.paddingSml,
  backgroundColor: AppColors.cardBackground,
} as const;
