import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

import { PRIMARY_COLOR, SECONDARY_COLOR } from '#/common/Constants';
import { darken, lighten } from '#/common/styles/colors';
import { phoneColumn } from '#/platform/phoneColumn';
import { system } from '#/platform/system';
import { i18n } from '#/translations';

const isIos = system.os === 'ios';

/** The brand colours in force. Everything in the brand's colour reads them anew each time. */
export const UserStyle: { primary: string; secondary: string } = {
  primary: PRIMARY_COLOR,
  secondary: SECONDARY_COLOR,
};

export const AppColors = {
  background: '#f4f4f4',
  cardBackground: '#FFFFFF',
  listItemBackground: '#FFFFFF',
  brand: {
    get primary() {
      return UserStyle.primary;
    },
    get secondaryLight() {
      return lighten(UserStyle.secondary, 0.2);
    },
    info: '#19589b',
    success: '#5cb85c',
    danger: '#d9534f',
    warning: '#eea236',
  },
  textPrimary: '#222222',
  /** Too pale for a text of its own: take `textQuiet`. */
  textSecondary: '#777777',
  /** Second lines, notes, titles of groups: the quietest text that can still be read outdoors. */
  textQuiet: '#5f6b78',
  placeholder: '#707780',
  /** Links, buttons of text alone, icons of rows. */
  link: '#19589b',
  headingPrimary: PRIMARY_COLOR,
  textGrey: '#EAEAEA',
  textWhite: '#ffffff',
  textWhite75: 'rgba(255,255,255,.75)',
  border: '#D0D1D5',
  /** The frame of a box that isn't ticked, the arrow at the end of a row, the sign in a field. */
  outline: '#8a9099',
  tabbar: { iconDefault: '#BABDC2', iconSelected: PRIMARY_COLOR, border: '#d5d5d5' },
  /** The warm accent of spinners, selected tabs and round options. */
  accent: '#ffb007',
  /** Grounds that are dark enough for white text, and texts that are dark enough for a white ground. */
  ground: { plain: '#3b4148', success: '#357a35', warning: '#9a5f0a', danger: '#c63d38' },
  /** The button that carries a screen's main action, a ticked box. Too pale for a text. */
  action: '#1E90FF',
  /** The button beside the main one, and what can't be pressed just now. */
  light: '#ececee',
  /** The ground before the sign-in. */
  sky: '#f3f7fb',
  /** Where a picture of a person or a group is missing. */
  avatar: '#e3e8ed',
  /** Under amber, yellow and light green signs, which are lost on white: the app's evening sky. */
  night: '#12263a',
  /** What dims the screen under a dialog. */
  shade: 'rgba(0,0,0,0.4)',
  /** The part of a small ring that isn't filled. */
  ring: 'rgba(0,0,0,.2)',
};

const lineHeight = (size: number) => Math.trunc(size + size * (size > 20 ? 0.1 : 0.33));

const BASE_SIZE = 14;
const base = {
  size: BASE_SIZE,
  lineHeight: lineHeight(BASE_SIZE),
  // A browser may have neither font and would then fall back to one with serifs. Unless told otherwise it shows an
  // English reader the Japanese forms of Chinese characters.
  family: system.isBrowser
    ? 'Roboto, "Helvetica Neue", Arial, "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei", sans-serif'
    : isIos
      ? 'HelveticaNeue'
      : 'Roboto',
};

export const AppFonts = {
  base,
  h1: { ...base, size: BASE_SIZE * 1.75, lineHeight: lineHeight(BASE_SIZE * 2) },
  h2: { ...base, size: BASE_SIZE * 1.5, lineHeight: lineHeight(BASE_SIZE * 1.75) },
  h3: { ...base, size: BASE_SIZE * 1.25, lineHeight: lineHeight(BASE_SIZE * 1.5) },
  h4: { ...base, size: BASE_SIZE * 1.1, lineHeight: lineHeight(BASE_SIZE * 1.25) },
  h5: base,
  textSizeSmall: isIos ? 14 : 12,
};

const look = (
  fontSize: number,
  lineHeight: number,
  fontWeight: TextStyle['fontWeight'] = '400',
  color = AppColors.textPrimary,
) => ({ fontSize, lineHeight, fontWeight, color });

/** How a text looks, by what it is for. */
export const TextLooks = {
  /** The one large thing of a page: a name, a score. */
  large: look(24, 30, '700'),
  /** The title of a dialog or a card. */
  title: look(18, 25, '600'),
  /** The title in the header. */
  header: look(17, 24, '600'),
  /** Rows, fields, messages. */
  body: look(16, 22),
  /** Buttons, and what stands out among rows. */
  strong: look(16, 22, '600'),
  /** Second lines, notes, titles of groups. */
  note: look(14, 20, '400', AppColors.textQuiet),
  /** Badges and captions. */
  caption: look(12, 16, '400', AppColors.textQuiet),
  /** The names of the main tabs. */
  tab: look(10, 12),
} satisfies Record<string, TextStyle>;

const window = phoneColumn.size();
const width = Math.min(window.width, window.height);
const height = Math.max(window.width, window.height);
const isThai = i18n.language === 'th';

export const AppSizes = {
  /** The window held upright, whichever way it is held now. */
  screen: {
    height,
    width,
    widthQuarter: width * 0.25,
    widthTwoThirds: width * 0.666,
    widthThreeQuarters: width * 0.75,
    widthNinetyPercent: width * 0.9,
  },
  padding: 20,
  paddingSml: 10,
  paddingXs: 5,
  borderRadius: 2,
  paddingPA: isIos ? 15 : isThai ? 0 : 7,
  paddingXsPL: isThai ? 0 : isIos ? 3 : 5,
  /** The smallest side of anything that is pressed. */
  touch: 44,
  /** The height of the bar at the top of a screen. */
  header: 50,
  /** The room at the edges of lists and cards. */
  edge: 15,
  /** The corners of cards, sheets and dialogs. */
  corner: 10,
  /** Forms, messages and buttons grow no wider than this. */
  column: 460,
};

type Font = { family: string; size: number; lineHeight: number };
const text = ({ family, size, lineHeight }: Font, color: string, fontWeight: TextStyle['fontWeight']) => ({
  fontFamily: family,
  fontSize: size,
  lineHeight,
  color,
  fontWeight,
});
const heading = (font: Font, fontWeight: TextStyle['fontWeight'] = '800') => ({
  ...text(font, AppColors.headingPrimary, fontWeight),
  marginBottom: 4,
});
const round = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

const baseText = text(base, AppColors.textPrimary, '500');
const { padding, paddingSml, paddingXs } = AppSizes;
const inputFrame = { borderRadius: 4, borderWidth: 1, borderColor: '#E1E1E1' };

export const AppStyles = {
  container: {
    position: 'relative',
    flex: 1,
    flexDirection: 'column',
    backgroundColor: AppColors.background,
  },
  containerCentered: { justifyContent: 'center', alignItems: 'center' },
  centerAligned: { justifyContent: 'center', alignItems: 'center' },
  rightAligned: { justifyContent: 'flex-end', alignItems: 'flex-end' },
  zelContainer: { flex: 1, alignItems: 'stretch', backgroundColor: AppColors.background },
  windowSize: { height, width },
  row: { left: 0, right: 0, flexDirection: 'row' },
  col: { flexDirection: 'column', alignItems: 'center' },
  flex1: { flex: 1 },
  flex2: { flex: 2 },
  flex6: { flex: 6 },
  justifyContentCenter: { justifyContent: 'center' },
  alignSelfCenter: { alignSelf: 'center' },
  alignSelfEnd: { alignSelf: 'flex-end' },
  alignSelfstretch: { alignSelf: 'stretch' },
  textCenterAligned: { textAlign: 'center' },
  widthNull: { width: undefined, height: undefined },
  resizeModeContain: { resizeMode: 'contain' },

  baseText,
  p: { ...baseText, marginBottom: 8 },
  h1: heading(AppFonts.h1),
  h2: heading(AppFonts.h2),
  h3: heading(AppFonts.h3, '500'),
  h4: heading(AppFonts.h4),
  h5: { ...heading(AppFonts.h5), marginTop: 4 },
  get link(): TextStyle {
    return { textDecorationLine: 'underline', color: AppColors.brand.primary };
  },
  subtext: {
    ...text(
      { family: base.family, size: base.size * 0.8, lineHeight: Math.trunc(base.lineHeight * 0.8) },
      AppColors.textSecondary,
      '500',
    ),
  },
  font12: { fontSize: 12 },
  font14: { fontSize: 14 },
  colorWhite100: { color: AppColors.textWhite },
  headerIcon: { fontSize: 30, color: '#777' },

  padding: { padding },
  paddingHorizontal: { paddingHorizontal: padding },
  paddingVertical: { paddingVertical: padding },
  paddingTop: { paddingTop: padding },
  paddingBottom: { paddingBottom: padding },
  paddingSml: { padding: paddingSml },
  paddingHorizontalSml: { paddingHorizontal: paddingSml },
  paddingLeftSml: { paddingLeft: paddingSml },
  paddingRightSml: { paddingRight: paddingSml },
  paddingVerticalSml: { paddingVertical: paddingSml },
  paddingTopSml: { paddingTop: paddingSml },
  paddingBottomSml: { paddingBottom: paddingSml },
  paddingXs: { padding: paddingXs },
  paddingHorizontalXs: { paddingHorizontal: paddingXs },
  paddingVerticalXs: { paddingVertical: paddingXs },
  paddingTopXs: { paddingTop: paddingXs },
  marginHorizontalXs: { marginHorizontal: paddingXs },
  marginTop1: { marginTop: 1 },
  marginTop2: { marginTop: 2 },
  marginTop5: { marginTop: 5 },
  marginTop10: { marginTop: 10 },
  marginBottom5: { marginBottom: 5 },
  marginBottom10: { marginBottom: 10 },
  HVPaddingXS: { paddingHorizontal: 10, paddingVertical: 8 },
  HVPaddingMD: { paddingHorizontal: 20, paddingVertical: 16 },

  bgColorWhite100: { backgroundColor: '#ffffff' },
  bottomUnderline2: { borderBottomWidth: 2, borderBottomColor: AppColors.background },
  Topline: { borderTopWidth: 1, borderTopColor: AppColors.background },
  withoutBorder: { borderWidth: 0 },
  borderInput: { ...inputFrame, height: 36, paddingHorizontal: 10, paddingVertical: 5 },
  borderRadiusXs: { borderRadius: 2 },
  squareWithborderRadius: { ...inputFrame, width: 50, height: 50 },

  smallAvatar: round(32),
  mediumAvatar: round(48),
  mediumAvatarSquare: { width: 48, height: 48 },
  get smallAvatarBorder() {
    return { ...round(32), backgroundColor: AppColors.brand.primary };
  },
  get mediumAvatarBorder() {
    return { ...round(48), backgroundColor: AppColors.brand.primary };
  },
  get mediumAvatarSquareBorder() {
    return { width: 48, height: 48, borderRadius: 4, backgroundColor: '#CCC' };
  },
  paginationDot: round(6),
  circleBtn: {
    position: 'absolute',
    right: -5,
    top: -9,
    width: 18,
    height: 18,
    borderRadius: 11,
    backgroundColor: '#D0011B',
    justifyContent: 'center',
    alignItems: 'center',
  },
} satisfies Record<string, ViewStyle | TextStyle | ImageStyle>;

export const StyleHelper = {
  /** Properties that give a screen's header and status bar the brand colour. */
  get userHeaderStyle() {
    const { primary } = UserStyle;
    return {
      androidStatusBarColor: darken(primary, 0.2),
      backgroundColor: primary,
      style: { backgroundColor: primary },
    };
  },
};

/** Phones without a home button keep a strip at the lower edge for the system's gesture. */
const hasHomeBar = isIos && height >= 812;
export const IPhoneXHelper = {
  isIphone12PRO: isIos && width === 390 && height === 844,
  isIphone12MAX: isIos && width === 428 && height === 926,
  fitForFooter: (hasHomeBar ? { paddingBottom: 34 } : {}) as ViewStyle,
};

export const AppTheme = {
  AppColors,
  UserStyle,
  AppFonts,
  AppStyles,
  AppSizes,
  StyleHelper,
  IPhoneXHelper,
};
