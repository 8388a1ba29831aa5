import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { sound } from '#/components/media/sound';
import { Button } from '#/components/ui/Button';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import type { CurrentTrack } from './ResultRecorderBase';

const t = textsOf('screens.homework.resultviews.poka1resultview');

type Props = {
  current?: CurrentTrack;
  disabled: boolean;
  onPlayAll: () => void;
  /** What can be done besides. */
  children: ReactNode;
};

/** Lets all that was said be heard, one line after the other. */
export function Toolbar({ current, disabled, onPlayAll, children }: Props) {
  const playing = sound.usePlaying();
  const isPlayingAll = current?.isOfAll && playing?.path === current.path;
  return (
    <View style={styles.bar}>
      <Button
        small
        title={t(isPlayingAll ? 'stop' : 'play')}
        disabled={disabled}
        style={{ backgroundColor: isPlayingAll ? colors.stop : colors.play }}
        textStyle={!isPlayingAll && { color: colors.onPlay }}
        onPress={isPlayingAll ? sound.stop : onPlayAll}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    alignItems: 'center',
    minHeight: 55,
    padding: AppSizes.paddingXs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
  },
});
