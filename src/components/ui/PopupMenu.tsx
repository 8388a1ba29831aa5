import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { phoneColumn } from '#/platform/phoneColumn';
import { Layer, Surroundings } from './Layer';
import { Text } from './Text';
import { Touchable } from './Touchable';

export type MenuItem = { text: string; onPress: () => void };

type Props = {
  title?: string;
  items: MenuItem[];
  /** Its upper right corner, measured in the window. It moves as far as it must to be seen as a whole. */
  x: number;
  y: number;
  /** Somebody has chosen, or doesn't want to. */
  onHide: () => void;
};

const WIDTH = 200;
const ROW = 48;

/** A few things to do with what was touched, beside it. It is there for as long as its owner draws it. */
export function PopupMenu({ title, items, x, y, onHide }: Props) {
  const { width, height } = phoneColumn.size();
  const edge = AppSizes.paddingSml;
  const ownHeight = ROW * (items.length + (title ? 1 : 0));
  const within = (place: number, room: number) => Math.max(edge, Math.min(place, room - edge));
  const place = {
    left: within(x - phoneColumn.left() - WIDTH, width - WIDTH),
    top: within(y, height - ownHeight),
  };
  return (
    <Layer visible animationType="none" label={title} onBack={onHide}>
      <Surroundings onPress={onHide} />
      <View role="menu" style={[styles.menu, place]}>
        {title ? (
          <View style={styles.row}>
            <Text look="note" numberOfLines={1}>
              {title}
            </Text>
          </View>
        ) : null}
        {items.map(({ text, onPress }, index) => (
          <Touchable
            key={text}
            accessibilityRole="menuitem"
            style={[styles.row, (index > 0 || title) && styles.line]}
            onPress={() => {
              onHide();
              onPress();
            }}
          >
            <Text look="body" numberOfLines={1}>
              {text}
            </Text>
          </Touchable>
        ))}
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    width: WIDTH,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
    boxShadow: `0 2px 16px ${AppColors.shade}`,
  },
  row: { height: ROW, justifyContent: 'center', paddingHorizontal: AppSizes.edge },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: AppColors.border },
});
