import PhoneSlider from '@react-native-community/slider';

import type { SliderProps, Slider as SliderType } from './types';

export const Slider = (({
  label,
  max,
  onSlide,
  onSlideEnd,
  color,
  restColor,
  thumbColor = color,
  style,
  ...props
}: SliderProps) => (
  <PhoneSlider
    {...props}
    accessibilityLabel={label}
    // While nothing is known of a length, the thumb rests at the left.
    maximumValue={max || 1}
    onValueChange={onSlide}
    onSlidingComplete={onSlideEnd}
    tapToSeek
    minimumTrackTintColor={color}
    maximumTrackTintColor={restColor}
    thumbTintColor={thumbColor}
    style={[{ height: 44 }, style]}
  />
)) satisfies SliderType;
