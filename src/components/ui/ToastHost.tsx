import { useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Pressable, StyleSheet, View } from 'react-native';

import { hostState } from '#/common/hostState';
import { moveTo, wantsLessMotion } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { Icon, type IconName } from '#/platform/icons';
import { SafeAreaView } from '#/platform/safeArea';
import { system } from '#/platform/system';
import { Text } from './Text';
import { Touchable } from './Touchable';

/** Below the header, at the lower edge, or above the button that may stand there. */
export type ToastPlace = 'top' | 'bottom' | 'aboveFooter';

export type ToastOptions = {
  text?: string;
  position?: ToastPlace;
  /** Milliseconds; a toast without it stays for two seconds. */
  duration?: number;
  type?: 'success' | 'warning' | 'danger';
  /** Label of the button that closes the toast; without it there is none. */
  buttonText?: string;
  /** Called once, however the toast went; not when it was taken away. */
  onClose?: () => void;
  /** Goes as soon as somebody types or touches a field. */
  untilTyping?: boolean;
};

type Toast = ToastOptions & { id: number };

const toasts = hostState<Toast | null>(null);
let timer: ReturnType<typeof setTimeout> | undefined;
let lastId = 0;

function replaceBy(next: Toast | null) {
  clearTimeout(timer);
  const gone = toasts.get();
  if (next) timer = setTimeout(toastHost.hide, next.duration ?? 2000);
  toasts.set(next);
  gone?.onClose?.();
}

function takeAway(id: number | undefined) {
  if (toasts.get()?.id !== id) return;
  clearTimeout(timer);
  toasts.set(null);
}

/** Short messages over whatever is on the screen, one at a time: a new one takes the place of the last. */
export const toastHost = {
  /** Returns what takes this toast away again, if it still stands. */
  show: (options: ToastOptions) => {
    lastId += 1;
    const id = lastId;
    replaceBy({ ...options, id });
    return () => takeAway(id);
  },
  /** Somebody goes on: what was said of the attempt before doesn't hold any more. */
  typing: () => {
    const toast = toasts.get();
    if (toast?.untilTyping) takeAway(toast.id);
  },
  hide: () => {
    if (toasts.get()) replaceBy(null);
  },
  /** The toast that stands now. */
  use: toasts.use,
};

/** The place where toasts appear. A tap on one takes it away from what it hides. */
export function ToastHost() {
  const toast = toastHost.use();
  return toast && <ToastView key={toast.id} toast={toast} />;
}

const looks = {
  plain: { color: AppColors.ground.plain, icon: 'information-circle' },
  success: { color: AppColors.ground.success, icon: 'checkmark-circle' },
  warning: { color: AppColors.ground.warning, icon: 'warning' },
  danger: { color: AppColors.ground.danger, icon: 'alert-circle' },
} satisfies Record<string, { color: string; icon: IconName }>;

function ToastView({ toast: { text, position = 'top', type, buttonText } }: { toast: Toast }) {
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => moveTo(shown, 1).start(), [shown]);
  useEffect(() => {
    // Browsers read an alert out by themselves. On an iPhone the screen that comes next would cut short anything less.
    if (text && !system.isBrowser)
      AccessibilityInfo.announceForAccessibilityWithOptions(text, { priority: 'high' });
  }, [text]);
  const distance = wantsLessMotion() ? 0 : position === 'top' ? -24 : 24;
  const { color, icon } = looks[type ?? 'plain'];
  return (
    <SafeAreaView style={[styles.place, styles[position]]}>
      <Animated.View
        accessibilityRole="alert"
        style={[
          styles.toast,
          {
            backgroundColor: color,
            opacity: shown,
            transform: [
              { translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] }) },
            ],
          },
        ]}
      >
        <Pressable accessible={false} tabIndex={-1} style={styles.message} onPress={toastHost.hide}>
          <Icon name={icon} size={22} color={AppColors.textWhite} />
          <Text look="body" numberOfLines={6} style={[styles.text, styles.fill]}>
            {text}
          </Text>
        </Pressable>
        {buttonText ? (
          <Touchable style={styles.close} accessibilityLabel={buttonText} onPress={toastHost.hide}>
            {buttonText === 'X' ? (
              <Icon name="close" size={20} color={AppColors.textWhite} />
            ) : (
              <Text look="strong" style={styles.text}>
                {buttonText}
              </Text>
            )}
          </Touchable>
        ) : (
          <View style={styles.end} />
        )}
      </Animated.View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  place: { pointerEvents: 'box-none', position: 'absolute', left: 0, right: 0, zIndex: 1000 },
  // Below the header: a failure that stays for long doesn't bar the way back.
  top: { top: AppSizes.header },
  bottom: { bottom: 0 },
  aboveFooter: { bottom: AppSizes.touch + 2 * AppSizes.edge },
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    width: '94%',
    maxWidth: AppSizes.column,
    minHeight: 48,
    marginVertical: AppSizes.paddingSml,
    paddingLeft: AppSizes.edge,
    borderRadius: AppSizes.corner,
    boxShadow: '0 4px 14px rgba(0,0,0,0.16)',
  },
  message: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    paddingVertical: 12,
  },
  fill: { flex: 1 },
  text: { color: AppColors.textWhite },
  close: {
    minWidth: AppSizes.touch,
    minHeight: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: AppSizes.paddingSml,
  },
  end: { width: 14 },
});
