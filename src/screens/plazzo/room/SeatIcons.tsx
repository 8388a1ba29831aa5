import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Touchable } from '#/components/ui/Touchable';
import { Icon, type IconName } from '#/platform/icons';
import { MediaConfig } from '#/services/rooms/MediaConfig';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';

const t = textsOf('components.plazzo.mediaTestModal');

const SIZE = 28;
const SIGN = 18;
const REACH = (AppSizes.touch - SIZE) / 2;
const LOUDEST = 255;

type Props = {
  /** Switched off, or not allowed. */
  disabled: boolean;
  /** Only for those who may switch it. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

type SignProps = Props & { icon: IconName; label: string; children?: ReactNode };

/** A switch that stands on a picture. */
function Sign({ icon, label, disabled, onPress, style, children }: SignProps) {
  const Frame = onPress ? Touchable : View;
  return (
    <Frame
      accessibilityRole="switch"
      aria-checked={!disabled}
      aria-disabled={!onPress}
      aria-label={label}
      hitSlop={REACH}
      style={[styles.sign, style]}
      onPress={onPress}
    >
      <Icon name={icon} size={SIGN} color={disabled ? colors.seat.off : AppColors.textWhite} />
      {children}
    </Frame>
  );
}

/** Side by side, each within a finger's reach of its own. */
export const Signs = ({ children }: { children: ReactNode }) => <View style={styles.signs}>{children}</View>;

export const VideoIcon = (props: Props) => (
  <Sign {...props} icon={props.disabled ? 'videocam-off' : 'videocam'} label={t('enableVideo')} />
);

/** The microphone of the person with this number, 0 for one's own. It fills up with green as somebody speaks. */
export const AudioVolumeIcon = ({ uid, ...props }: Props & { uid: number }) => (
  <Sign {...props} icon={props.disabled ? 'mic-off' : 'mic'} label={t('enableAudio')}>
    {!props.disabled && <Volume uid={uid} />}
  </Sign>
);

/** Redrawn ten times a second, and nothing around it. */
function Volume({ uid }: { uid: number }) {
  const [volume, setVolume] = useState(0);
  useEffect(
    () =>
      MediaConfig.events.on('onAudioVolume', (volumes) => {
        const own = volumes.find((each) => each.uid === uid);
        if (own) setVolume(Math.max(0, Math.min(100, Math.trunc((100 * own.volume) / LOUDEST))));
      }),
    [uid],
  );
  return (
    <View style={[styles.volume, { height: (SIGN * volume) / 100 }]}>
      <Icon name="mic" size={SIGN} color={colors.seat.loud} />
    </View>
  );
}

const styles = StyleSheet.create({
  signs: { flexDirection: 'row', gap: 2 * REACH },
  sign: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: colors.seat.ground,
  },
  volume: {
    position: 'absolute',
    bottom: (SIZE - SIGN) / 2,
    justifyContent: 'flex-end',
    overflow: 'hidden',
  },
});
