import { createRef, type ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import { localizeString, type TextsByLanguage } from '#/common/utils/language';
import { colors as mediaColors } from '#/components/media/colors';
import { FilmBar } from '#/components/media/FilmBar';
import { MediaPlayer } from '#/components/media/MediaPlayer';
import { Layer } from '#/components/ui/Layer';
import { ScalableText } from '#/components/ui/ScalableText';
import { Touchable } from '#/components/ui/Touchable';
import { HillsPicture } from '#/images/HillsPicture';
import { Icon } from '#/platform/icons';
import { orientation } from '#/platform/orientation';
import { phoneColumn } from '#/platform/phoneColumn';
import { textsOf } from '#/translations/textsOf';
import { PlainUnitBase } from '../base/PlainUnitBase';
import { texts } from '../colors';
import { ScrollingExercise } from '../shared/ExerciseFrame';

const t = textsOf('screens.course.unit');

/** How long the controls stay, in milliseconds. */
const CONTROL_TIME = 5000;

const isPhoneLying = () => {
  const { width, height } = phoneColumn.size();
  return width > height;
};

type State = {
  /** Until the film first plays. */
  showVideoCover: boolean;
  showVideoControl: boolean;
  isPlaying: boolean;
  /** In seconds. */
  currentTime: number;
  /** 0 until the film has loaded. */
  duration: number;
  isFullScreen: boolean;
  /** The thumb is being dragged; meanwhile the film rests. */
  isSliding: boolean;
};

/** A film. It fills the whole screen when the phone is turned. */
export class H1Unit extends PlainUnitBase<{ videoPath: string; description?: TextsByLanguage }, State> {
  override state: State = {
    showVideoCover: true,
    showVideoControl: false,
    isPlaying: false,
    currentTime: 0,
    duration: 0,
    isFullScreen: false,
    isSliding: false,
  };
  private player = createRef<MediaPlayer>();
  private hiding?: ReturnType<typeof setTimeout>;
  private isLying = isPhoneLying();
  private stopListening?: () => void;

  override componentDidMount() {
    orientation.unlock();
    this.stopListening = orientation.onChange(() => {
      const isLying = isPhoneLying();
      if (isLying !== this.isLying) this.setState({ isFullScreen: isLying, isSliding: false });
      this.isLying = isLying;
    });
  }

  override componentWillUnmount() {
    clearTimeout(this.hiding);
    this.stopListening?.();
    orientation.portrait();
  }

  onPressPlayButton = () => {
    this.setState(({ isPlaying }) => ({ isPlaying: !isPlaying, showVideoCover: false }));
    this.processUnitDone();
  };

  /** Shows the controls for a while, or hides them. */
  hideControl = () => {
    clearTimeout(this.hiding);
    const showVideoControl = !this.state.showVideoControl;
    this.setState({ showVideoControl });
    if (showVideoControl)
      this.hiding = setTimeout(() => this.setState({ showVideoControl: false }), CONTROL_TIME);
  };

  /** The screen stays as the button has turned it: an upright phone would else turn it back at once. */
  onControlShrinkPress = () => {
    const isFullScreen = !this.state.isFullScreen;
    if (isFullScreen) orientation.landscape();
    else orientation.portrait();
    this.setState({ isFullScreen, isSliding: false });
  };

  onSliderValueChanged = (currentTime: number) => {
    this.player.current?.seek(currentTime);
    this.setState({ currentTime, isSliding: true, showVideoCover: false });
  };

  onSliderValueComplete = (currentTime: number) => {
    this.onSliderValueChanged(currentTime);
    this.setState({ isPlaying: true, isSliding: false });
  };

  private rest = () => this.setState({ isPlaying: false });

  private renderFilm(picture: ReactNode) {
    const { showVideoCover, showVideoControl, isSliding, duration, ...bar } = this.state;
    const { isPlaying, isFullScreen } = bar;
    return (
      <View style={[styles.box, isFullScreen ? styles.full : styles.upright]}>
        {picture}
        {showVideoCover && (
          <View style={[StyleSheet.absoluteFill, styles.cover]}>
            <HillsPicture />
          </View>
        )}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('controls')}
          aria-expanded={showVideoControl}
          style={[StyleSheet.absoluteFill, !isPlaying && styles.resting]}
          onPress={this.hideControl}
        />
        {isPlaying && duration === 0 && <ActivityIndicator color={AppColors.accent} />}
        {!isPlaying && (
          <Touchable accessibilityLabel={t('play')} style={styles.play} onPress={this.onPressPlayButton}>
            <Icon name="play" size={28} color={AppColors.textWhite} style={styles.playIcon} />
          </Touchable>
        )}
        {(showVideoControl || isSliding) && (
          <FilmBar
            {...bar}
            duration={duration}
            onPlayPress={this.onPressPlayButton}
            onShrinkPress={this.onControlShrinkPress}
            onSlide={this.onSliderValueChanged}
            onSlideEnd={this.onSliderValueComplete}
          />
        )}
      </View>
    );
  }

  override render() {
    const { videoPath, description } = this.data;
    const { isPlaying, isSliding, isFullScreen } = this.state;
    return (
      <ScrollingExercise>
        <MediaPlayer
          ref={this.player}
          source={buildFilePathInUnits(videoPath)}
          paused={!isPlaying || isSliding}
          film={StyleSheet.absoluteFill}
          onLoad={(duration) => this.setState({ duration })}
          onProgress={(currentTime) => this.setState({ currentTime })}
          onEnd={() => this.setState({ currentTime: 0, isPlaying: false })}
          onError={this.rest}
          onSilenced={this.rest}
        >
          {(picture) =>
            isFullScreen ? (
              <Layer visible animationType="none" label={t('fullScreen')} onBack={this.onControlShrinkPress}>
                {this.renderFilm(picture)}
              </Layer>
            ) : (
              this.renderFilm(picture)
            )
          }
        </MediaPlayer>
        <Touchable style={styles.description} onPress={() => this.processUnitDone()}>
          <ScalableText style={texts.question}>{localizeString(description)}</ScalableText>
        </Touchable>
      </ScrollingExercise>
    );
  }
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: mediaColors.film,
  },
  upright: { width: '100%', aspectRatio: 16 / 9 },
  full: { flex: 1 },
  cover: { backgroundColor: AppColors.sky },
  resting: { backgroundColor: mediaColors.resting },
  play: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.night,
  },
  /** The middle of a triangle isn't that of its box. */
  playIcon: { marginLeft: 3 },
  description: { padding: 15 },
});
