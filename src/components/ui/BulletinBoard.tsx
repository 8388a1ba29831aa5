import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Logger } from '#/common/Logger';
import { AppColors, AppSizes } from '#/common/theme';
import { Icon, type IconName } from '#/platform/icons';
import { BottomSheet, type SheetStage } from './BottomSheet';
import { Text } from './Text';
import { Touchable } from './Touchable';

export type BulletinOption = {
  icon?: IconName<'FontAwesome'>;
  text?: string;
  action?: () => void;
  /** The colour of the disc behind the icon. */
  background?: string;
  iconSize?: number;
  fontSize?: number;
};

export type BulletinBoardProps = {
  optionList?: BulletinOption[];
  maxItemPerRow?: number;
  title?: ReactNode;
  topHeight?: number;
  /** The row that closes the board; a function draws the whole area itself. */
  bottomButton?: ReactNode | ((board: BulletinBoard) => ReactNode);
  bottomHeight?: number;
  boardHeight?: number;
  /** It has left, whichever way it was closed. */
  onGone?: () => void;
  /** Stands in place of the options. */
  children?: ReactNode | ((board: BulletinBoard) => ReactNode);
};

const ROW = 105;

/** How high the sheet stands: as given, or what its title, options and button need. */
export function sheetHeight(props: BulletinBoardProps & typeof BulletinBoard.defaultProps): number {
  const { boardHeight, children, optionList, maxItemPerRow, title, topHeight, bottomButton, bottomHeight } =
    props;
  const height =
    boardHeight || children || !optionList
      ? boardHeight
      : Math.ceil(optionList.length / maxItemPerRow) * ROW +
        (title ? topHeight : 0) +
        (bottomButton && typeof bottomButton !== 'function' ? bottomHeight : 0);
  return height || 0.4 * AppSizes.screen.height;
}

/** A sheet of round options that slides up from the lower edge. Pressing one also closes it. */
export class BulletinBoard extends Component<
  BulletinBoardProps & typeof BulletinBoard.defaultProps,
  { stage: SheetStage }
> {
  static defaultProps = {
    maxItemPerRow: 4,
    title: '' as ReactNode,
    topHeight: 45,
    bottomButton: 'Cancel' as BulletinBoardProps['bottomButton'],
    bottomHeight: 45,
  };

  override state: { stage: SheetStage } = { stage: 'gone' };

  show = () => this.setState({ stage: 'open' });
  hide = () => this.setState(({ stage }) => ({ stage: stage === 'open' ? 'leaving' : stage }));
  toggle = () => (this.state.stage === 'gone' ? this.show() : this.hide());

  private vanish = () => {
    this.setState({ stage: 'gone' });
    this.props.onGone?.();
  };

  private choose({ action }: BulletinOption) {
    if (this.state.stage !== 'open') return;
    this.hide();
    // The sheet is seen to leave before an action that may take long.
    setTimeout(() => {
      try {
        action?.();
      } catch (error) {
        Logger.log(error);
      }
      this.vanish();
    }, 50);
  }

  override render() {
    const { title, topHeight, children, bottomButton, bottomHeight } = this.props;
    return (
      <BottomSheet
        stage={this.state.stage}
        label={typeof title === 'string' ? title : undefined}
        height={sheetHeight(this.props)}
        onBack={this.hide}
        onGone={this.vanish}
      >
        {title ? (
          <View style={[styles.title, { height: topHeight }]}>
            <Text look="strong" numberOfLines={1}>
              {title}
            </Text>
          </View>
        ) : null}
        <View style={styles.content}>
          {typeof children === 'function' ? children(this) : (children ?? this.options())}
        </View>
        {typeof bottomButton === 'function' ? (
          <View style={styles.bottom}>{bottomButton(this)}</View>
        ) : bottomButton ? (
          <Touchable style={[styles.bottom, styles.button, { height: bottomHeight }]} onPress={this.hide}>
            <Text look="body">{bottomButton}</Text>
          </Touchable>
        ) : null}
      </BottomSheet>
    );
  }

  private options() {
    const { optionList = [], maxItemPerRow } = this.props;
    const rows = Array.from({ length: Math.ceil(optionList.length / maxItemPerRow) }, (_, row) =>
      optionList.slice(row * maxItemPerRow, (row + 1) * maxItemPerRow),
    );
    const perRow = rows.length === 1 ? optionList.length : maxItemPerRow;
    const width = (AppSizes.screen.width - 10) / perRow;
    return rows.map((options, row) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row is nothing but its place
      <View key={row} style={styles.row}>
        {options.map((option) => (
          <Touchable
            key={option.text ?? option.icon}
            style={[styles.option, { width }]}
            onPress={() => this.choose(option)}
          >
            <View style={[styles.disc, { backgroundColor: option.background ?? AppColors.accent }]}>
              {option.icon && (
                <Icon
                  set="FontAwesome"
                  name={option.icon}
                  size={option.iconSize ?? 32}
                  color={AppColors.textWhite}
                />
              )}
            </View>
            <Text
              look="note"
              numberOfLines={1}
              style={[styles.label, option.fontSize ? { fontSize: option.fontSize } : null]}
            >
              {option.text}
            </Text>
          </Touchable>
        ))}
      </View>
    ));
  }
}

const RULE = '#c5c5c5';
const styles = StyleSheet.create({
  title: {
    marginHorizontal: 4,
    paddingBottom: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: RULE,
  },
  content: { flex: 1, marginHorizontal: 4 },
  row: { flexDirection: 'row', height: ROW, paddingVertical: 8 },
  option: { alignItems: 'center', justifyContent: 'center' },
  disc: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: 5, paddingHorizontal: 5, color: AppColors.textPrimary, textAlign: 'center' },
  bottom: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  button: { alignItems: 'center', justifyContent: 'center', borderTopWidth: 1, borderTopColor: RULE },
});
