import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { Avatar } from '#/components/ui/Avatar';
import { Text } from '#/components/ui/Text';
import type { PKPlayer } from '#/services/rooms/types';

type Player = Pick<PKPlayer, 'name' | 'icon'>;
type Props = { user1: Player; user2: Player; iconSize: number; color: string };

/** The two players of a battle, face to face. */
export const Versus = ({ user1, user2, iconSize, color }: Props) => (
  <View style={styles.players}>
    <Avatar icon={user1.icon} size={iconSize} />
    <Text look="strong" numberOfLines={1} style={[styles.name, { color }]}>
      {user1.name}
    </Text>
    <Text look="strong" style={{ color }}>
      VS
    </Text>
    <Text look="strong" numberOfLines={1} style={[styles.name, styles.right, { color }]}>
      {user2.name}
    </Text>
    <Avatar icon={user2.icon} size={iconSize} />
  </View>
);

const styles = StyleSheet.create({
  // Not `flex: 1`: in a column as high as its content phones would give it no height.
  players: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
  },
  name: { flex: 1 },
  right: { textAlign: 'right' },
});
