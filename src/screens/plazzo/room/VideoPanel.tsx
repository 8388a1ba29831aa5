/*
 * Lays out the seats of a room in rows of two and chooses rows and shape by the room type. A
 * battle also gets its records and toolbar below the seats. Each `VideoSeat` receives the same
 * props, apart from the `index` and `isPK` worked out here.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { keyboard } from '#/platform/keyboard';
import { ROOM_TYPE } from '#/services/rooms/constants';
import type { PKPlayer } from '#/services/rooms/types';
import { PKRecords, PKToolbar } from './PKToolbar';
import { type SeatProps, VideoSeat } from './VideoSeat';

/** Two in a row. */
const TALK = { seats: [0, 2, 4], shape: 260 / 240 };
/**
 * An entry of `seats` is the left index of a row, so `[0]` gives seats 0 and 1. `shape` is width
 * over height: a battle 360 wide is 120 high.
 */
const BATTLE = { seats: [0], shape: 360 / 120 };

type Props = Omit<SeatProps, 'index' | 'isPK'> & { onAlreadyPKUser1: (player: PKPlayer) => void };

/** The seats of a room, as wide as the app. While somebody types, the upper ones make way for the chat. */
export function VideoPanel({ onAlreadyPKUser1, ...props }: Props) {
  const isPK = props.roomInfo.roomType === ROOM_TYPE.pk;
  const { seats, shape } = isPK ? BATTLE : TALK;
  return (
    <Pressable accessible={false} tabIndex={-1} style={styles.frame} onPress={keyboard.dismiss}>
      <View style={[styles.panel, { aspectRatio: shape }]}>
        {seats.map((first) => (
          <View key={first} style={styles.row}>
            {[first, first + 1].map((index) => (
              <VideoSeat key={index} {...props} index={index} isPK={isPK} />
            ))}
          </View>
        ))}
      </View>
      {isPK && (
        <>
          <PKRecords pkstate={props.pkstate} />
          <PKToolbar {...props} onAlreadyPKUser1={onAlreadyPKUser1} />
        </>
      )}
    </Pressable>
  );
}

/**
 * The frame may shrink but the panel may not. As the content sticks to the bottom and the overflow
 * is hidden, missing height cuts from the top.
 */
const styles = StyleSheet.create({
  frame: {
    flexShrink: 1,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    backgroundColor: AppColors.cardBackground,
  },
  panel: { width: '100%', flexShrink: 0, gap: 1, backgroundColor: AppColors.cardBackground },
  row: { flex: 1, flexDirection: 'row', gap: 1 },
});
