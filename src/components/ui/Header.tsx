import { type ReactNode, useContext } from 'react';
import {
  StatusBar,
  type StatusBarStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { isDark } from '#/common/styles/colors';
import { AppColors, AppSizes } from '#/common/theme';
import { Icon, type IconName } from '#/platform/icons';
import { SafeAreaView } from '#/platform/safeArea';
import { system } from '#/platform/system';
import { t } from '#/translations';
import { ScreenIsShown } from './Layer';
import { Text } from './Text';
import { Touchable, type TouchableProps } from './Touchable';

export type HeaderProps = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The bar's colour; one in `style` wins. */
  backgroundColor?: string;
  toolbarDefaultBg?: string;
  transparent?: boolean;
  /** Leaves more room, for a search field in the bar. */
  withSearchBar?: boolean;
  /** Without the hairline below the bar. */
  noShadow?: boolean;
  iosBarStyle?: StatusBarStyle;
  /** The colour behind Android's status bar. Its signs turn light on a dark one. */
  androidStatusBarColor?: string;
  /** Whether the header rules the status bar; unless set, as long as its screen is the one that is seen. */
  forceFocused?: boolean;
};

/** The bar at the top of a screen, with a left part, a body and a right part as its children. */
export function Header({
  children,
  style,
  toolbarDefaultBg,
  backgroundColor = toolbarDefaultBg ?? AppColors.cardBackground,
  transparent = false,
  withSearchBar = false,
  noShadow = false,
  iosBarStyle = 'dark-content',
  androidStatusBarColor = '#ffffff',
  forceFocused,
}: HeaderProps) {
  const isShown = useContext(ScreenIsShown);
  const isIos = system.os === 'ios';
  const bar = [{ backgroundColor: transparent ? 'transparent' : backgroundColor }, style];
  const androidBarStyle = isDark(androidStatusBarColor) ? 'light-content' : 'dark-content';
  return (
    <SafeAreaView
      edges={['top', 'left', 'right']}
      style={[
        { backgroundColor: isIos ? StyleSheet.flatten(bar).backgroundColor : androidStatusBarColor },
        !noShadow && !transparent && styles.edge,
      ]}
    >
      {(forceFocused ?? isShown) && <StatusBar barStyle={isIos ? iosBarStyle : androidBarStyle} />}
      <View style={[styles.bar, withSearchBar && styles.withSearchBar, bar]}>{children}</View>
    </SafeAreaView>
  );
}

type PartProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

export const HeaderLeft = ({ children, style }: PartProps) => (
  <View style={[styles.side, style]}>{children}</View>
);

/** The middle of the bar. It stays in the middle whatever stands beside it. */
export const HeaderBody = ({ children, style }: PartProps) => (
  <View style={[styles.body, style]}>{children}</View>
);

export const HeaderRight = ({ children, style }: PartProps) => (
  <View style={[styles.side, styles.right, style]}>{children}</View>
);

export const HeaderTitle = ({ children, color }: { children: ReactNode; color?: string }) => (
  <Text
    look="header"
    accessibilityRole="header"
    numberOfLines={1}
    style={[styles.title, color ? { color } : null]}
  >
    {children}
  </Text>
);

type HeaderButtonProps = Omit<TouchableProps, 'children' | 'style'> & {
  icon?: IconName;
  title?: string;
  color?: string;
};

/** An icon or a word to press in the bar. An icon needs an `accessibilityLabel`. */
export const HeaderButton = ({ icon, title, color, ...props }: HeaderButtonProps) => (
  <Touchable {...props} style={[styles.button, icon ? null : styles.textButton]}>
    {icon ? (
      <Icon name={icon} size={24} color={color ?? AppColors.textPrimary} />
    ) : (
      <Text look="body" numberOfLines={1} style={{ color: color ?? AppColors.link }}>
        {title}
      </Text>
    )}
  </Touchable>
);

/** The way back: an arrow, or a cross where the screen lies over another one. */
export const BackButton = ({
  closes = false,
  ...props
}: Omit<HeaderButtonProps, 'icon' | 'title'> & { closes?: boolean }) => (
  <HeaderButton
    icon={closes ? 'close' : 'chevron-back'}
    accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
    {...props}
  />
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: AppSizes.header, paddingHorizontal: 4 },
  withSearchBar: { minHeight: 60 },
  // A hairline that takes no room, over what lies below.
  edge: { zIndex: 1, boxShadow: `0 ${StyleSheet.hairlineWidth}px 0 ${AppColors.border}` },
  side: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
  body: { maxWidth: '58%', flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center' },
  button: {
    minWidth: AppSizes.touch,
    minHeight: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  textButton: { paddingHorizontal: AppSizes.paddingSml },
});
