/*
 * Offers the next step towards a battle and shows the players' records. The bar depends on the
 * state alone: launching at first, accepting while one player waits, and after that both players
 * side by side. It changes nothing itself; the buttons call `launchPK` and `acceptPK`, and the new
 * state comes back through the props.
 */
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKPlayer, PKState, RoomInfo } from '#/services/rooms/types';
import { t } from '../common/texts';
import { Versus } from '../common/Versus';
import { acceptPK, launchPK } from './launchPK';

/**
 * The bar also relies on their order: every state greater than `PK_STATE_WAIT` counts as begun.
 */
const { PK_STATE_INIT, PK_STATE_WAIT } = RoomService;

/**
 * Numbers that are missing count as 0, so a player without any battles still gets a full line.
 */
const recordOf = ({ pkLevel = 0, pkAll = 0, pkWins = 0 }: PKPlayer) =>
  t('level({{level}})/all({{all}})win({{win}})', { level: pkLevel, all: pkAll, win: pkWins });

/** Below each seat: how often its player has fought. */
export const PKRecords = ({ pkstate: { user1, user2 } }: { pkstate: PKState }) => (
  <View style={styles.records}>
    {[user1, user2].map((player, index) => (
      <Text key={index === 0 ? 'user1' : 'user2'} look="caption" numberOfLines={1} style={styles.record}>
        {player.uid ? recordOf(player) : ''}
      </Text>
    ))}
  </View>
);

type Props = { pkstate: PKState; roomInfo: RoomInfo; onAlreadyPKUser1: (player: PKPlayer) => void };

/** What can be done about a battle; once it has begun, who fights. */
export function PKToolbar({ pkstate: { state, user1, user2 }, roomInfo, onAlreadyPKUser1 }: Props) {
  // The owner may always launch. Others may unless `challengeType` is 0; their button is then
  // shown but disabled.
  const mayLaunch = RoomService.isRoomOwner() || roomInfo.challengeType !== 0;
  return (
    <View style={styles.bar}>
      {state === PK_STATE_INIT && (
        <Button
          title={t('launchPK')}
          disabled={!mayLaunch}
          style={styles.button}
          onPress={() => launchPK(onAlreadyPKUser1)}
        />
      )}
      {state === PK_STATE_WAIT && (
        <Button
          title={t('acceptPK')}
          disabled={user1.uid === RoomService.userid}
          style={styles.button}
          onPress={acceptPK}
        />
      )}
      {state > PK_STATE_WAIT && (
        <Versus user1={user1} user2={user2} iconSize={32} color={AppColors.textPrimary} />
      )}
    </View>
  );
}

/**
 * Both records have `flex: 1`, so the empty text of a free seat still takes its half and the other
 * record stays below its own seat.
 */
const styles = StyleSheet.create({
  records: { flexDirection: 'row', height: 28, alignItems: 'center' },
  record: { flex: 1, textAlign: 'center', paddingHorizontal: 5 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    height: 54,
    paddingHorizontal: AppSizes.edge,
  },
  button: { flex: 1 },
});
