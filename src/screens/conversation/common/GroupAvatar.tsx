import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Avatar, type UserIcon } from '#/components/ui/Avatar';
import { colors } from '../colors';

type Props = {
  images?: UserIcon[];
  /** The side of the square. */
  width?: number;
};

/** Up to four stand in columns, up to nine in rows. */
const layouts = [
  { upTo: 1, inLine: 1, size: 48, letterSize: 30, isInRows: false },
  { upTo: 2, inLine: 1, size: 22, letterSize: 14, isInRows: false },
  { upTo: 4, inLine: 2, size: 22, letterSize: 14, isInRows: false },
  { upTo: 9, inLine: 3, size: 14, letterSize: 10, isInRows: true },
] as const;

/** The picture of a conversation: those of its members in one square, nine at most. */
export const GroupAvatar = memo(function GroupAvatar({ images = [], width = 48 }: Props) {
  const shown = images.slice(0, 9);
  const { inLine, size, letterSize, isInRows } =
    layouts.find(({ upTo }) => shown.length <= upTo) ?? layouts[3];
  const lines = Array.from({ length: Math.ceil(shown.length / inLine) }, (_, line) =>
    shown.slice(line * inLine, (line + 1) * inLine),
  );
  return (
    <View style={[styles.square, { width, height: width }, !isInRows && styles.row]}>
      {lines.map((line, at) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the places don't move
          key={at}
          style={[styles.line, isInRows && [styles.row, { width: inLine * (size + GAP) - GAP }]]}
        >
          {line.map((icon, place) => (
            <Avatar
              // biome-ignore lint/suspicious/noArrayIndexKey: the places don't move
              key={place}
              icon={icon}
              size={size}
              letterSize={letterSize}
            />
          ))}
        </View>
      ))}
    </View>
  );
});

const GAP = 1;

const styles = StyleSheet.create({
  square: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: GAP,
    borderRadius: 4.8,
    overflow: 'hidden',
    backgroundColor: colors.group,
  },
  row: { flexDirection: 'row' },
  line: { gap: GAP },
});
