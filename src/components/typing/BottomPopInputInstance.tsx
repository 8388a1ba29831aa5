import { Component, createRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { BottomSheet, type SheetStage } from '#/components/ui/BottomSheet';
import { OverScreen, shownScreen } from '#/components/ui/OverScreen';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { Touchable } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import { Icon } from '#/platform/icons';
import { system } from '#/platform/system';
import { t } from '#/translations';
import { colors } from './colors';
import { keyboardRoom } from './keyboardRoom';
import { PYCandidatesBar } from './PYCandidatesBar';
import { PYIMEManager } from './PYIMEManager';
import { PYRadicalView } from './PYRadicalView';

export type SheetInputProps = Omit<TextInputProps, 'ref' | 'onEndEditing' | 'onSubmitEditing'> & {
  onEndEditing?: (text: string) => void;
  onSubmitEditing?: (text: string) => void;
};

export type BottomPopInputOptions = {
  value?: string;
  /** How many rows the field has at first. */
  initialRowCount?: number | string;
  inputStyle?: StyleProp<TextStyle>;
  inputProps?: SheetInputProps;
  inputPlaceHolder?: string;
  inputPlaceHolderTextColor?: string;
  /** Numbered pinyin such as "ni3" gets its tone marks when it has been typed. */
  inputPinyinMode?: boolean;
  /** Pinyin or a meaning is written, not Chinese: the return key sends it although words are offered. */
  isForeign?: boolean;
  openCallback?: () => void;
  /** The sheet has closed, whatever closed it. */
  closeCallback?: (text: string) => void;
  /** The text was sent; `closeCallback` follows. */
  submitCallback?: (text: string) => void;
};

type State = {
  stage: SheetStage;
  /** The one over which the sheet was opened. */
  screen?: string;
  options: BottomPopInputOptions;
  inputValue: string;
  showRadical: boolean;
  /** The height that the field's content needs. */
  height: number;
};

const ROW = 25;
const ONE_ROW = 36;
/** The line above the field, within the room around it. */
const RULE = 1.5;
const HIGHEST = AppSizes.screen.height * 0.3;

/** A field of a fixed height tells the height of its content, but not on iPhones. There it grows by itself. */
const growsItself = system.os === 'ios';

/** The one sheet of the app in which answers are typed. It rises from the lower edge, with its own candidates. */
export class BottomPopInputInstance extends Component<object, State> {
  /** The mounted sheet. Without one, nothing happens. */
  static BottomPopInputInstanceE: BottomPopInputInstance | null = null;
  static show(options: BottomPopInputOptions) {
    BottomPopInputInstance.BottomPopInputInstanceE?.showRB({ ...options });
  }
  static hide() {
    BottomPopInputInstance.BottomPopInputInstanceE?.closeRB();
  }

  override state: State = { stage: 'gone', options: {}, inputValue: '', showRadical: false, height: 0 };
  private field = createRef<TextInput>();
  /** What stands in the field. The state follows with the next drawing, several events may come before. */
  private text = '';
  /** What the sheet was opened with or has sent. */
  private value = '';
  private inputOpen = false;
  private managersBack: ReturnType<typeof setTimeout> | undefined;
  /** Follows the typing by itself. Always the same element, it isn't drawn again with the field. */
  private bar = (
    <PYCandidatesBar onRadical={() => this.setState(({ showRadical }) => ({ showRadical: !showRadical }))} />
  );

  override componentDidMount() {
    BottomPopInputInstance.BottomPopInputInstanceE = this;
  }

  override componentDidUpdate() {
    this.tellHeight();
  }

  /** What is answered stays in view above it. */
  private tellHeight() {
    keyboardRoom.setSheet(this.state.stage === 'open' ? this.sizes.sheet : 0);
  }

  override componentWillUnmount() {
    keyboardRoom.setSheet(0);
    if (BottomPopInputInstance.BottomPopInputInstanceE === this)
      BottomPopInputInstance.BottomPopInputInstanceE = null;
    clearTimeout(this.managersBack);
    this.keepFieldsInView(true);
  }

  /** The sheet keeps its own field above the keyboard. */
  private keepFieldsInView(isOn: boolean) {
    PYIMEManager.setIQKeyboardManagerEnabled(isOn);
    PYIMEManager.setKeyboardAwareScrollViewDisabled(!isOn);
  }

  getText = () => this.value;

  showRB(options: BottomPopInputOptions) {
    const wasOpen = this.inputOpen;
    this.finish();
    clearTimeout(this.managersBack);
    this.keepFieldsInView(false);
    this.text = this.value = options.value ?? '';
    this.inputOpen = true;
    this.setState(
      { stage: 'open', screen: shownScreen(), options, inputValue: this.text, showRadical: false, height: 0 },
      () => wasOpen && this.opened(),
    );
  }

  closeRB = () => {
    if (!this.inputOpen) return;
    this.setState({ stage: 'leaving' });
    this.managersBack = setTimeout(() => this.keepFieldsInView(true), 100);
    this.finish();
  };

  private opened = () => {
    this.state.options.openCallback?.();
    // Where nothing moves, the sheet has opened before its field is drawn.
    setTimeout(() => this.inputOpen && this.field.current?.focus());
  };

  /** Meanwhile there are other fields to be kept in view. */
  private cover = () => {
    this.keepFieldsInView(true);
    keyboardRoom.setSheet(0);
    return () => {
      this.keepFieldsInView(!this.inputOpen);
      this.tellHeight();
    };
  };

  /** Whoever waits for the text gets it. */
  private finish() {
    if (!this.inputOpen) return;
    this.inputOpen = false;
    this.setState({ showRadical: false });
    this.field.current?.blur();
    this.settle();
    this.state.options.closeCallback?.(this.text);
  }

  private change = (text: string) => {
    this.text = text;
    this.setState({ inputValue: text });
    this.state.options.inputProps?.onChangeText?.(text);
  };

  /** The text is complete. */
  private settle(typed = this.text) {
    const text = this.state.options.inputPinyinMode ? convertToPinyin(typed) : typed;
    if (text !== this.text) this.change(text);
  }

  /** Half-typed pinyin would count as a wrong answer: the return key doesn't send it. */
  private isHalfTyped = () => !this.state.options.isForeign && PYIMEManager.isOffering();

  private send = () => {
    this.settle();
    this.value = this.text;
    this.state.options.submitCallback?.(this.text);
    this.closeRB();
  };

  private get sizes() {
    const { options, showRadical, height } = this.state;
    const rows = Number(options.initialRowCount) > 0 ? Number(options.initialRowCount) : 1;
    const lowest = Math.min(Math.max(ROW * rows, ONE_ROW), HIGHEST);
    const field = Math.min(Math.max(lowest, height), HIGHEST);
    const bar = PYIMEManager.isIMEEnabled() ? PYIMEManager.editBarHeight() : 0;
    const radicals = showRadical ? PYIMEManager.radicalViewHeight() : 0;
    return { rows, lowest, field, bar, radicals, sheet: field + 20 + bar + radicals };
  }

  override render() {
    const { stage, screen, options, inputValue } = this.state;
    if (stage === 'gone') return null;
    const { inputStyle, inputProps, inputPlaceHolder, inputPlaceHolderTextColor } = options;
    const { rows, lowest, field, bar, radicals, sheet } = this.sizes;
    return (
      <OverScreen screen={screen} isOpen={stage === 'open'} onCover={this.cover} onLeave={this.closeRB}>
        <BottomSheet
          stage={stage}
          label={inputPlaceHolder || t('components.ui.bottomPopInput:defaultPlaceHolder')}
          height={sheet}
          onBack={this.closeRB}
          onOpened={this.opened}
          onGone={() => this.setState({ stage: 'gone' })}
        >
          <View style={styles.row}>
            <TextInput
              customIMECandidates
              style={[
                styles.field,
                inputStyle,
                growsItself ? { minHeight: lowest, maxHeight: HIGHEST } : { height: field },
              ]}
              placeholder={inputPlaceHolder}
              placeholderTextColor={inputPlaceHolderTextColor ?? colors.placeholder}
              autoCapitalize="none"
              autoCorrect={false}
              allowFontScaling
              underlineColorAndroid="transparent"
              {...inputProps}
              ref={this.field}
              multiline
              // Where it grows by itself, it would never be higher.
              numberOfLines={growsItself ? undefined : rows}
              textAlignVertical="top"
              returnKeyType="go"
              // Where one row is expected, a line break at its end would make a right answer wrong.
              submitBehavior={rows === 1 ? 'submit' : 'newline'}
              // The same for browsers, whose fields also lose the focus then, unless the key is taken from them.
              blurOnSubmit={rows === 1}
              onKeyPress={(event) => {
                if (rows === 1 && event.nativeEvent.key === 'Enter' && this.isHalfTyped())
                  event.preventDefault();
                inputProps?.onKeyPress?.(event);
              }}
              value={inputValue}
              onChangeText={this.change}
              onEndEditing={({ nativeEvent }) => {
                this.settle(nativeEvent.text);
                inputProps?.onEndEditing?.(this.text);
              }}
              onSubmitEditing={({ nativeEvent }) => {
                if (this.isHalfTyped()) return;
                this.settle(nativeEvent.text);
                inputProps?.onSubmitEditing?.(this.text);
                this.send();
              }}
              onLayout={({ nativeEvent }) =>
                growsItself && this.setState({ height: nativeEvent.layout.height })
              }
              onContentSizeChange={(event) => {
                if (!growsItself) this.setState({ height: event.nativeEvent.contentSize.height });
                inputProps?.onContentSizeChange?.(event);
              }}
            />
            <View {...focus.untouched}>
              <Touchable
                accessibilityLabel={t('screens.conversation.chat:send')}
                hitSlop={4}
                style={styles.send}
                onPress={this.send}
              >
                <Icon name="send" size={24} color={colors.send} />
              </Touchable>
            </View>
          </View>
          {bar > 0 && this.bar}
          {radicals > 0 && <PYRadicalView style={[styles.radicals, { height: radicals }]} />}
        </BottomSheet>
      </OverScreen>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: RULE,
    borderTopColor: colors.rule,
    padding: 10,
    paddingTop: 10 - RULE,
    paddingRight: 0,
  },
  field: {
    flex: 1,
    minWidth: 0,
    paddingHorizontal: 10,
    paddingVertical: 7,
    borderRadius: 6,
    backgroundColor: colors.field,
    color: AppColors.textPrimary,
    fontSize: TextLooks.body.fontSize,
    lineHeight: TextLooks.body.lineHeight,
  },
  send: {
    width: AppSizes.touch + 4,
    height: ONE_ROW,
    alignItems: 'center',
    justifyContent: 'center',
  },
  radicals: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.grid },
});
