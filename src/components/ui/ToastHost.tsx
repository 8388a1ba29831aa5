import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Icon, type IconName } from '#/platform/icons';
import { SafeAreaView } from '#/platform/safeArea';
import { hostState } from './hostState';
import { moveTo } from './motion';
import { Text } from './Text';
import { Touchable } from './Touchable';

export type ToastOptions = {
  text?: string;
  position?: 'top' | 'bottom';
  /** Milliseconds; a toast without it stays for two seconds. */
  duration?: number;
  type?: 'success' | 'warning' | 'danger';
  /** Label of the button that closes the toast; without it there is none. */
  buttonText?: string;
  /** Called once, however the toast went. */
  onClose?: () => void;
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

/** Short messages over whatever is on the screen, one at a time: a new one takes the place of the last. */
export const toastHost = {
  show: (options: ToastOptions) => {
    lastId += 1;
    replaceBy({ ...options, id: lastId });
  },
  hide: () => {
    if (toasts.get()) replaceBy(null);
  },
};

/** The place where toasts appear. */
export function ToastHost() {
  const toast = toasts.use();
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
  const distance = position === 'top' ? -24 : 24;
  const { color, icon } = looks[type ?? 'plain'];
  return (
    <SafeAreaView style={[styles.place, position === 'top' ? styles.top : styles.bottom]}>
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
        <Icon name={icon} size={22} color={AppColors.textWhite} />
        <Text style={styles.text}>{text}</Text>
        {buttonText ? (
          <Touchable style={styles.close} accessibilityLabel={buttonText} onPress={toastHost.hide}>
            {buttonText === 'X' ? (
              <Icon name="close" size={20} color={AppColors.textWhite} />
            ) : (
              <Text style={styles.buttonText}>{buttonText}</Text>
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
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    width: '94%',
    maxWidth: 480,
    minHeight: 48,
    marginVertical: AppSizes.paddingSml,
    paddingLeft: 14,
    borderRadius: 10,
    boxShadow: '0 4px 14px rgba(0,0,0,0.16)',
  },
  text: {
    flex: 1,
    marginLeft: AppSizes.paddingSml,
    paddingVertical: 12,
    color: AppColors.textWhite,
    fontSize: 15,
    lineHeight: 21,
  },
  close: {
    minWidth: AppSizes.touch,
    minHeight: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: AppSizes.paddingSml,
  },
  buttonText: { color: AppColors.textWhite, fontSize: 15, fontWeight: '600' },
  end: { width: 14 },
});
