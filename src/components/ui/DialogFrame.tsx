import { Component, createContext, type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { t } from '#/translations';
import { ButtonCorners } from './Button';
import { KeyboardAvoidingView } from './KeyboardAvoidingView';
import { Layer, type LayerProps, Surroundings } from './Layer';
import { Touchable } from './Touchable';

const CloseFrame = createContext(() => {});

type Props = {
  visible?: boolean;
  animationType?: LayerProps['animationType'];
  /** What a screen reader says when it opens. */
  label?: string;
  /** Shows the dimmed screen around the box instead of a plain ground. */
  transparent?: boolean;
  closeWhenTapOutside?: boolean;
  tapOutsideCloseCallBack?: () => void;
  /** The frame has closed by itself or through `hide`. */
  onHide?: () => void;
  children?: ReactNode;
};

/** A box over the screen, with `Header`, `Body` and `Footer` as its parts. */
export class DialogFrame extends Component<Props, { visible: boolean }> {
  override state = { visible: this.props.visible ?? false };

  override componentDidUpdate(before: Props) {
    const { visible = false } = this.props;
    if (before !== this.props && visible !== this.state.visible) this.setState({ visible });
  }

  show = () => this.setState({ visible: true });

  hide = () => {
    this.setState({ visible: false });
    this.props.onHide?.();
  };

  toggle = () => (this.state.visible ? this.hide() : this.show());

  private tapOutside = () => {
    if (!this.props.closeWhenTapOutside) return;
    this.hide();
    this.props.tapOutsideCloseCallBack?.();
  };

  override render() {
    const { animationType = 'fade', label, transparent = true, children } = this.props;
    return (
      <Layer visible={this.state.visible} label={label} animationType={animationType} onBack={this.hide}>
        <KeyboardAvoidingView style={[styles.ground, transparent ? styles.dimmed : styles.plain]}>
          <Surroundings onPress={this.tapOutside} />
          <View style={[styles.box, transparent && styles.wide]}>
            <ButtonCorners value={8}>
              <CloseFrame value={this.hide}>{children}</CloseFrame>
            </ButtonCorners>
          </View>
        </KeyboardAvoidingView>
      </Layer>
    );
  }
}

type SlotProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

export function Header({
  children,
  style,
  showCloseButton = true,
}: SlotProps & { showCloseButton?: boolean }) {
  const close = useContext(CloseFrame);
  return (
    <View style={[styles.header, style]}>
      <View style={styles.subject}>{children}</View>
      {showCloseButton && (
        <Touchable
          style={styles.close}
          accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
          onPress={close}
        >
          <Icon name="close" size={20} color={AppColors.textQuiet} />
        </Touchable>
      )}
    </View>
  );
}

export const Body = ({ children, style }: SlotProps) => <View style={[styles.body, style]}>{children}</View>;

/** Phones take a button's share from the width around the row, so the row has no padding of its own. */
export const Footer = ({ children, style }: SlotProps) => (
  <View style={[styles.footer, style]}>
    <View style={styles.buttons}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  plain: { backgroundColor: '#f5fcff' },
  box: {
    // Also while the keyboard is open or the phone lies on its side.
    maxHeight: '100%',
    borderRadius: AppSizes.corner,
    overflow: 'hidden',
    backgroundColor: AppColors.cardBackground,
  },
  wide: { width: AppSizes.screen.width - 30 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: AppSizes.touch,
    paddingLeft: AppSizes.paddingSml,
    backgroundColor: AppColors.background,
  },
  subject: { flex: 1 },
  body: { flexShrink: 1 },
  close: { width: AppSizes.touch, height: AppSizes.touch, alignItems: 'center', justifyContent: 'center' },
  footer: { padding: AppSizes.paddingSml },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: AppSizes.paddingSml },
});
