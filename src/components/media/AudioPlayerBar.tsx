import { Component, createRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { Touchable, type TouchableProps } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import { Icon, type IconName } from '#/platform/icons';
import { Slider } from '#/platform/slider';
import { textsOf } from '#/translations/textsOf';
import { clock } from './clock';
import { colors } from './colors';
import { MediaPlayer } from './MediaPlayer';

const t = textsOf('screens.course.unit');

/** How far one press jumps, in seconds. */
const JUMP = 15;
const RATES = [1, 1.5, 2, 0.5];

type Props = {
  /** Empty where there is nothing to hear. */
  url: string;
  style?: StyleProp<ViewStyle>;
  /** Whoever has to stop it later keeps it, and calls `_onPlayEnd`. */
  onMounted?: (bar: AudioPlayerBar) => void;
};

type State = {
  isPlaying: boolean;
  currentTime: number;
  /** 0 until the recording has loaded. */
  duration: number;
  /** It has ended: the next press of the play button begins anew. */
  playFromBeginning: boolean;
  rate: number;
  /** The thumb is being dragged; meanwhile the recording rests. */
  isChangeVal: boolean;
  /** Whether it played when the drag began. */
  changeValCurIsPlay: boolean;
};

/** Plays the recording of an article: again from the start, back, on, faster, or from where the thumb is let go. */
export class AudioPlayerBar extends Component<Props, State> {
  override state: State = {
    isPlaying: false,
    currentTime: 0,
    duration: 0,
    playFromBeginning: false,
    rate: 1,
    isChangeVal: false,
    changeValCurIsPlay: false,
  };
  private player = createRef<MediaPlayer>();

  override componentDidMount() {
    this.props.onMounted?.(this);
  }

  _onPlayEnd = () => this.setState({ currentTime: 0, isPlaying: false, playFromBeginning: true });

  private rest = () => this.setState({ isPlaying: false });

  private fail = () => {
    // It loads before anybody wants to hear it.
    if (this.state.isPlaying) ToastHelper.warning(t('noSound'));
    this.rest();
  };

  private playFrom(currentTime: number) {
    this.player.current?.seek(currentTime);
    this.setState({ currentTime, isPlaying: true, playFromBeginning: false, isChangeVal: false });
  }

  onControlPlayPress = () => {
    if (this.state.playFromBeginning) this.player.current?.seek(0);
    this.setState(({ isPlaying }) => ({ isPlaying: !isPlaying, playFromBeginning: false }));
  };

  onControlRePlayPress = () => this.playFrom(0);

  onControlForwardPress = (direction: 'forward' | 'back') => {
    const { currentTime, duration } = this.state;
    const position = currentTime + (direction === 'back' ? -JUMP : JUMP);
    this.playFrom(Math.max(position > duration ? duration - 1 : position, 0));
  };

  onControlRatePress = () =>
    this.setState(({ rate }) => ({ rate: RATES[(RATES.indexOf(rate) + 1) % RATES.length] ?? 1 }));

  onSliderValueChanged = () =>
    this.setState(({ isChangeVal, isPlaying }) =>
      isChangeVal ? null : { isChangeVal: true, changeValCurIsPlay: isPlaying, isPlaying: false },
    );

  onSliderValueComplete = (value: number) => this.playFrom(value);

  override render() {
    const { url, style } = this.props;
    const { isPlaying, currentTime, duration, rate, isChangeVal, changeValCurIsPlay } = this.state;
    const looksPlaying = isChangeVal ? changeValCurIsPlay : isPlaying;
    const control = (icon: IconName, label: string, onPress: () => void) => (
      <Control label={label} disabled={!looksPlaying} onPress={onPress}>
        <Icon name={icon} size={24} color={colors.control} />
      </Control>
    );
    return (
      <View style={[styles.bar, style]}>
        <MediaPlayer
          ref={this.player}
          source={url}
          paused={!isPlaying}
          rate={rate}
          onLoad={(length) => this.setState({ duration: length })}
          onProgress={(position) => this.state.isPlaying && this.setState({ currentTime: position })}
          onEnd={this._onPlayEnd}
          onError={this.fail}
          onSilenced={this.rest}
        />
        {/* Whoever listens again in the middle of an answer hasn't left it. */}
        <View {...focus.untouched} style={styles.row}>
          {control('refresh', t('again'), this.onControlRePlayPress)}
          <View style={styles.middle}>
            {control('play-back', t('back'), () => this.onControlForwardPress('back'))}
            <Touchable
              accessibilityLabel={looksPlaying ? t('pause') : t('play')}
              style={[styles.play, looksPlaying && { backgroundColor: colors.control }]}
              onPress={this.onControlPlayPress}
            >
              <Icon
                name={looksPlaying ? 'pause' : 'play'}
                size={25}
                color={AppColors.textWhite}
                style={[styles.glow, !looksPlaying && styles.playIcon]}
              />
            </Touchable>
            {control('play-forward', t('forward'), () => this.onControlForwardPress('forward'))}
          </View>
          <Control
            label={`${t('speed')} ${rate}x`}
            disabled={!looksPlaying}
            onPress={this.onControlRatePress}
          >
            <View style={styles.rate}>
              <Text look="caption">{rate}x</Text>
            </View>
          </Control>
        </View>
        <View style={styles.times}>
          <Text look="caption">{clock(currentTime)}</Text>
          <Slider
            label={t('position')}
            value={currentTime}
            max={duration}
            onSlide={this.onSliderValueChanged}
            onSlideEnd={this.onSliderValueComplete}
            color={colors.play}
            restColor={colors.control}
            style={styles.slider}
          />
          <Text look="caption">{clock(duration)}</Text>
        </View>
      </View>
    );
  }
}

const Control = ({ label, ...props }: TouchableProps & { label: string }) => (
  <Touchable accessibilityLabel={label} style={styles.control} {...props} />
);

const styles = StyleSheet.create({
  bar: { zIndex: 0, backgroundColor: AppColors.cardBackground },
  // The slider reaches up to here: the buttons go first, and between them it answers.
  row: {
    zIndex: 1,
    pointerEvents: 'box-none',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  middle: { pointerEvents: 'box-none', flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  control: {
    // Else a browser lets a tap through one that is disabled.
    pointerEvents: 'auto',
    width: AppSizes.touch,
    height: AppSizes.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  play: {
    width: 45,
    height: 45,
    borderRadius: 22.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.play,
  },
  /** The middle of a triangle isn't that of its box. */
  playIcon: { marginLeft: 3 },
  /** White on amber is hard to see in the sun. */
  glow: { textShadowColor: colors.glow, textShadowOffset: { width: 0, height: 0 }, textShadowRadius: 3 },
  rate: {
    width: 33,
    height: 33,
    borderRadius: 16.5,
    borderWidth: 1,
    borderColor: colors.control,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // The slider answers above and below its line, which stands close to what is around it.
  times: {
    zIndex: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    marginVertical: -10,
  },
  slider: { flex: 1 },
});
