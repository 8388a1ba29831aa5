import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { sound } from '#/components/media/sound';
import { Button } from '#/components/ui/Button';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import type { CurrentTrack } from './ResultRecorderBase';
import type { ResultViewProps } from './types';

const t = textsOf('screens.homework.resultviews.poka1resultview');

type Props = Pick<ResultViewProps, 'readonly' | 'showTopic' | 'onRestart'> & {
  current?: CurrentTrack;
  disabled: boolean;
  /** Over the lines that follow. */
  heading: string;
  onPlayAll: () => void;
};

/** Lets all that was said be heard, one line after the other, or said again. */
export function Toolbar({ current, disabled, heading, onPlayAll, ...ways }: Props) {
  const { readonly, showTopic, onRestart } = ways;
  const playing = sound.usePlaying();
  const isPlayingAll = current?.isOfAll && playing?.path === current.path;
  return (
    <>
      <View style={styles.bar}>
        <Button
          small
          title={t(isPlayingAll ? 'stop' : 'play')}
          disabled={disabled}
          style={{ backgroundColor: isPlayingAll ? colors.stop : colors.play }}
          textStyle={!isPlayingAll && { color: colors.onPlay }}
          onPress={isPlayingAll ? sound.stop : onPlayAll}
        />
        {readonly ? (
          <Button small kind="outline" title={t('topic')} onPress={showTopic} />
        ) : (
          <Button
            small
            kind="outline"
            icon="mic"
            title={t('rerecording')}
            disabled={disabled}
            onPress={onRestart}
          />
        )}
      </View>
      <View style={styles.heading}>
        <ScalableText look="note" style={styles.headingText}>
          {heading}
        </ScalableText>
      </View>
    </>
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
  heading: { paddingHorizontal: AppSizes.edge, paddingTop: AppSizes.edge },
  headingText: { fontWeight: '600' },
});
