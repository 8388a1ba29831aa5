import { Component, type ReactNode } from 'react';
import type { WithTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { translated } from '#/translations/translated';
import { Button } from './Button';
import { Body, DialogFrame, Footer, Header } from './DialogFrame';
import { ScrollView } from './ScrollView';
import { Text } from './Text';

export type CommonModalOptions = {
  /** What the dialog says; a text alone gets the dialog's own look. */
  body?: ReactNode;
  showConfirmButton?: boolean;
  showCancelButton?: boolean;
  confirmButtonText?: ReactNode;
  /** Instead of closing the dialog: call `hide` yourself. */
  onConfirmButtonPress?: (() => void) | null;
  cancelButtonText?: ReactNode;
  /** Instead of closing the dialog: call `hide` yourself. */
  onCancelButtonPress?: (() => void) | null;
  /** The header also needs a `headerSubject`. */
  showModalHeader?: boolean;
  showCloseButton?: boolean;
  headerSubject?: string;
  /** Called after a tap beside the dialog has closed it. */
  tapOutsideCloseCallBack?: (() => void) | null;
};

type Props = WithTranslation & {
  /** Gets the dialog when it is mounted, and null when it is gone. */
  childRef: (dialog: CommonModalView | null) => void;
  visible?: boolean;
  /** What the confirm button began is under way. */
  busy?: boolean;
};

/** One dialog that serves a whole screen. What one `show` leaves out stays as the `show` before it set it. */
class CommonModalView extends Component<Props, { visible: boolean; options: CommonModalOptions }> {
  override state: { visible: boolean; options: CommonModalOptions } = { visible: false, options: {} };

  override componentDidMount() {
    this.props.childRef(this);
  }

  override componentDidUpdate(before: Props) {
    if (this.props.visible && !before.visible) this.setState({ visible: true });
  }

  override componentWillUnmount() {
    this.props.childRef(null);
  }

  show = (options: CommonModalOptions = {}) =>
    this.setState((state) => ({ visible: true, options: { ...state.options, ...options } }));

  hide = () => this.setState({ visible: false });

  override render() {
    const { t, busy } = this.props;
    const { visible, options } = this.state;
    const { body, tapOutsideCloseCallBack } = options;
    const subject = options.showModalHeader ? options.headerSubject : undefined;
    return (
      <DialogFrame
        visible={visible}
        label={subject || (typeof body === 'string' ? body : undefined)}
        closeWhenTapOutside
        tapOutsideCloseCallBack={() => tapOutsideCloseCallBack?.()}
        onHide={this.hide}
      >
        {subject ? (
          <Header showCloseButton={options.showCloseButton}>
            <Text look="title" numberOfLines={2} style={styles.subject}>
              {subject}
            </Text>
          </Header>
        ) : null}
        <Body>
          <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
            {typeof body === 'string' ? (
              <Text look="body" style={styles.text}>
                {body}
              </Text>
            ) : (
              body
            )}
          </ScrollView>
        </Body>
        {(options.showConfirmButton || options.showCancelButton) && (
          <Footer>
            {options.showConfirmButton && (
              <Button
                small
                busy={busy}
                style={styles.button}
                onPress={() => (options.onConfirmButtonPress ?? this.hide)()}
              >
                {label(options.confirmButtonText ?? t('ok'), AppColors.textWhite)}
              </Button>
            )}
            {options.showCancelButton && (
              <Button
                small
                kind="light"
                style={styles.button}
                onPress={() => (options.onCancelButtonPress ?? this.hide)()}
              >
                {label(options.cancelButtonText ?? t('cancel'), AppColors.textPrimary)}
              </Button>
            )}
          </Footer>
        )}
      </DialogFrame>
    );
  }
}

const label = (content: ReactNode, color: string) => (
  <Text look="strong" numberOfLines={1} style={{ color }}>
    {content}
  </Text>
);

export type CommonModal = CommonModalView;
export const CommonModal = translated('components.ui.commonmodal', CommonModalView);

const styles = StyleSheet.create({
  // One line is as high as the cross beside it. In a padding a browser shows the line that was cut.
  subject: { marginVertical: 9, marginLeft: 4 },
  scroll: { flexGrow: 0, flexShrink: 1, maxHeight: 0.7 * (AppSizes.screen.height - 50) },
  body: { padding: AppSizes.padding },
  text: { textAlign: 'center' },
  // Half each, but a long label is read to its end.
  button: { flexGrow: 1, minWidth: '47%', paddingHorizontal: AppSizes.paddingSml },
});
