import { type NativeSyntheticEvent, StyleSheet, type TextStyle, View } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { SecondTap } from '#/components/ui/SecondTap';
import { TextInput } from '#/components/ui/TextInput';
import { Touchable } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import { Icon, type IconName } from '#/platform/icons';
import { system } from '#/platform/system';
import { textsOf } from '#/translations/textsOf';
import { amongLetters } from '../common/EmojiText';

const t = textsOf('screens.conversation.chat');

type Props = {
  value: string;
  onChangeText: (text: string) => void;
  onFocus: () => void;
  onEmoji: () => void;
  onSend: () => void;
};

type KeyPress = NativeSyntheticEvent<{
  key: string;
  shiftKey?: boolean;
  isComposing?: boolean;
  keyCode?: number;
}>;

/** Where a message is written. It grows with the text, up to a few lines. */
export function InputBar({ onEmoji, onSend, ...props }: Props) {
  // On a phone the keyboard's return key begins a new line.
  const sendByKey = (event: KeyPress) => {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent;
    // Safari tells of the key that ends composing only afterwards, with this code.
    if (!system.isBrowser || key !== 'Enter' || shiftKey || isComposing || keyCode === 229) return;
    event.preventDefault();
    onSend();
  };
  return (
    <View style={styles.bar}>
      <TextInput
        multiline
        // On a phone it would never be higher.
        numberOfLines={system.isBrowser ? 1 : undefined}
        placeholder={t('inputMessage')}
        placeholderTextColor={AppColors.placeholder}
        accessibilityLabel={t('inputMessage')}
        underlineColorAndroid="transparent"
        // Emptied by the app, an iPhone's field would stay as high as its text was.
        style={[styles.field, props.value === '' && styles.empty]}
        onKeyPress={sendByKey as never}
        {...props}
      />
      <View style={styles.buttons} {...focus.untouched}>
        <BarButton icon="happy" label={t('emoji')} onPress={onEmoji} />
        <View>
          <BarButton icon="paper-plane" label={t('send')} onPress={onSend} />
          {/* Sent with two taps, the text is gone at the second. */}
          {props.value === '' && <SecondTap />}
        </View>
      </View>
    </View>
  );
}

const BarButton = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} style={styles.button} onPress={onPress}>
    <Icon name={icon} size={24} color={AppColors.link} />
  </Touchable>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    padding: 6,
    paddingLeft: AppSizes.edge,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
    backgroundColor: AppColors.cardBackground,
  },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 40,
    maxHeight: 106,
    marginVertical: 2,
    paddingHorizontal: AppSizes.edge,
    paddingVertical: 9,
    borderRadius: 20,
    backgroundColor: AppColors.background,
    color: AppColors.textPrimary,
    fontSize: TextLooks.body.fontSize,
    lineHeight: TextLooks.body.lineHeight,
    ...amongLetters,
    // A phone's field grows by itself, a browser's when it is told to.
    ...({ fieldSizing: 'content' } as TextStyle),
  },
  empty: { height: 40 },
  buttons: { flexDirection: 'row' },
  button: { width: AppSizes.touch, height: AppSizes.touch, alignItems: 'center', justifyContent: 'center' },
});
