import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { AppColors } from '#/common/theme';
import {
  BackButton,
  Header,
  HeaderBody,
  HeaderLeft,
  type HeaderProps,
  HeaderRight,
  HeaderTitle,
} from './Header';

type AppHeaderProps = HeaderProps & {
  /** The line under the header; "transparent" hides it. */
  bottomColor?: string;
  /** Whether `forceFocused` counts. */
  focusAware?: boolean;

  // The usual header needs no children: the way back, a title in the middle, and perhaps a button at the right.
  title?: ReactNode;
  /** Without it there is no way back in the header. */
  onBack?: () => void;
  /** A cross in place of the arrow, where the screen lies over another one. */
  closes?: boolean;
  /** A `HeaderButton`, mostly. */
  right?: ReactNode;
  /** The colour of title and arrow, on a coloured header. */
  color?: string;
};

/** The header of nearly every screen. Of a list of styles only the first counts. */
export function AppHeader({
  bottomColor,
  focusAware = false,
  forceFocused,
  style,
  title,
  onBack,
  closes,
  right,
  color,
  children,
  ...props
}: AppHeaderProps) {
  const given = Array.isArray(style) ? (style as StyleProp<ViewStyle>[])[0] : style;
  const border = {
    borderBottomWidth: 1,
    borderBottomColor: bottomColor || AppColors.background,
    paddingTop: 0,
  };
  return (
    <Header
      noShadow={bottomColor === 'transparent'}
      androidStatusBarColor="#ffffff"
      iosBarStyle="dark-content"
      {...props}
      forceFocused={focusAware ? forceFocused : undefined}
      style={StyleSheet.flatten([given, border])}
    >
      {children ?? (
        <>
          <HeaderLeft>
            {onBack && <BackButton closes={closes} color={color} onPress={() => onBack()} />}
          </HeaderLeft>
          <HeaderBody style={right ? null : styles.wide}>
            {typeof title === 'string' ? <HeaderTitle color={color}>{title}</HeaderTitle> : title}
          </HeaderBody>
          <HeaderRight>{right}</HeaderRight>
        </>
      )}
    </Header>
  );
}

const styles = StyleSheet.create({ wide: { maxWidth: '74%' } });
