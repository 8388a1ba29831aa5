import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Gradient } from '#/platform/gradient';
import { colors as planColors } from '../common/colors';

type Props = {
  title: string;
  /** From left to right. */
  colors: readonly [string, string, ...string[]];
  /** Without it the button keeps its colours, and does nothing. */
  onPress?: () => void;
  disabled?: boolean;
  /** `color` and `fontSize` are the title's, all else the button's. */
  style?: StyleProp<ViewStyle & Pick<TextStyle, 'color' | 'fontSize'>>;
};

/** A button whose colour changes on the way across it. */
export function GradientButton({ title, colors, onPress, disabled = false, style }: Props) {
  const {
    color = AppColors.textWhite,
    fontSize = TextLooks.strong.fontSize,
    ...box
  } = StyleSheet.flatten(style) ?? {};
  const renderTitle = (color: TextStyle['color']) => (
    <Text look="strong" numberOfLines={1} style={{ fontSize, color }}>
      {title}
    </Text>
  );
  if (disabled)
    return <View style={[styles.button, styles.disabled, box]}>{renderTitle(planColors.disabled.text)}</View>;
  return (
    <Touchable aria-disabled={!onPress} style={[styles.button, box]} onPress={onPress}>
      <Gradient
        colors={[...colors]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
      {renderTitle(color)}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: '100%',
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: AppSizes.paddingSml,
    borderRadius: AppSizes.corner,
    overflow: 'hidden',
  },
  disabled: { backgroundColor: planColors.disabled.ground },
});
