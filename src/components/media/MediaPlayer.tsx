import { Component, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { FilmView, openFilm, openSound } from '#/platform/player';
import type { Player, PlayerEvents } from '#/platform/player/types';
import { soundTurn } from './soundTurn';

type Props = Omit<PlayerEvents, 'onSilenced'> & {
  /** An address, as `buildFilePathInUnits` gives it; without one there is nothing to play. */
  source: string;
  paused: boolean;
  rate?: number;
  /** Something else begins to sound, a call comes, or the screen has left: `paused` is to become true. */
  onSilenced: () => void;
  /** For a film: the box of its picture. */
  film?: StyleProp<ViewStyle>;
  /** What stands around that picture. It may move to another place on the screen, and the film goes on. */
  children?: (picture: ReactNode) => ReactNode;
};

/**
 * Plays what has controls of its own, such as the recording of an article or a film; they tell it what to do. What has
 * only a button is played by `sound`.
 */
export class MediaPlayer extends Component<Props, { player?: Player }> {
  override state: { player?: Player } = {};
  private hasFailed = false;

  seek(position: number) {
    this.state.player?.seek(position);
  }

  override componentDidMount() {
    this.open();
  }

  override componentDidUpdate(before: Props, { player }: { player?: Player }) {
    const { source, paused } = this.props;
    // What couldn't be loaded is tried again with the next press: the network may be back.
    const isRetry = this.hasFailed && before.paused && !paused;
    if (before.source !== source || isRetry) {
      this.close();
      this.open();
    } else if (player === this.state.player) this.follow(before);
    else this.follow({ paused: true });
  }

  override componentWillUnmount() {
    this.close();
  }

  private open() {
    const { source, film } = this.props;
    const events: PlayerEvents = {
      onLoad: (duration) => this.props.onLoad?.(duration),
      onProgress: (position) => this.props.onProgress?.(position),
      onEnd: () => this.props.onEnd?.(),
      onSilenced: () => this.silence(),
      onError: () => {
        this.hasFailed = true;
        this.props.onError?.();
      },
    };
    this.hasFailed = false;
    const open = film ? openFilm : openSound;
    this.setState({ player: source ? open(source, events) : undefined });
  }

  private close() {
    soundTurn.leave(this.silence);
    this.state.player?.close();
  }

  private silence = () => {
    this.state.player?.pause();
    this.props.onSilenced();
  };

  /** Hands on what has changed. */
  private follow(before: Pick<Props, 'paused' | 'rate'>) {
    const { paused, rate = 1 } = this.props;
    const { player } = this.state;
    if (!player) {
      if (before.paused && !paused) this.props.onError?.();
      return;
    }
    if (rate !== (before.rate ?? 1)) player.setRate(rate);
    if (paused === before.paused) return;
    if (paused) {
      player.pause();
      soundTurn.leave(this.silence);
    } else {
      soundTurn.take(this.silence);
      player.play();
    }
  }

  override render() {
    const { film, children } = this.props;
    const { player } = this.state;
    const picture = film && player ? <FilmView film={player} style={film} /> : null;
    return children ? children(picture) : picture;
  }
}
