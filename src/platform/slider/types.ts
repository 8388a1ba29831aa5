import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SliderProps = {
  /** What a screen reader calls it. */
  label: string;
  /** From 0 to `max`. It isn't to change while the student slides. */
  value: number;
  max: number;
  /** Each place on the way, the first one included. */
  onSlide: (value: number) => void;
  /** Where it was let go. */
  onSlideEnd: (value: number) => void;
  /** Of the track before the thumb, and of the thumb itself unless it has its own. */
  color: string;
  restColor: string;
  thumbColor?: string;
  /** It is 44 high and takes the width that it is given. */
  style?: StyleProp<ViewStyle>;
};

export type Slider = ComponentType<SliderProps>;
