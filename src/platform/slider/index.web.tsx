import { type CSSProperties, useEffect, useRef } from 'react';
import { View } from 'react-native';

import type { SliderProps, Slider as SliderType } from './types';

const THUMB = 16;

/** The thumb can only be reached by a style sheet. */
const css = `
.slider {
  appearance: none; flex: none; width: 100%; height: 44px; margin: 0; cursor: pointer;
  background: linear-gradient(to right, var(--color) var(--place), var(--rest) var(--place)) no-repeat center / 100% 3px;
}
.slider::-webkit-slider-thumb {
  appearance: none; width: ${THUMB}px; height: ${THUMB}px; border-radius: 50%; background: var(--thumb);
}
.slider::-moz-range-thumb {
  width: ${THUMB}px; height: ${THUMB}px; border: 0; border-radius: 50%; background: var(--thumb);
}`;

/** Moves the end of the coloured track below the middle of the thumb. */
const colorTrack = (input: HTMLInputElement) => {
  const share = Number(input.value) / Number(input.max) || 0;
  input.style.setProperty('--place', `calc(${THUMB / 2}px + (100% - ${THUMB}px) * ${share})`);
};

export const Slider = (({
  label,
  value,
  max,
  onSlide,
  onSlideEnd,
  color,
  restColor,
  thumbColor = color,
  style,
}: SliderProps) => {
  const field = useRef<HTMLInputElement>(null);
  // The field keeps what the finger does to it; only a new value from outside moves it.
  useEffect(() => {
    const input = field.current;
    if (!input) return;
    input.max = String(max);
    input.value = String(value);
    colorTrack(input);
  }, [value, max]);
  useEffect(() => {
    const input = field.current;
    const slide = () => {
      if (!input) return;
      colorTrack(input);
      onSlide(Number(input.value));
    };
    const end = () => onSlideEnd(Number(input?.value));
    input?.addEventListener('input', slide);
    // React's own `onChange` comes with each movement.
    input?.addEventListener('change', end);
    return () => {
      input?.removeEventListener('input', slide);
      input?.removeEventListener('change', end);
    };
  }, [onSlide, onSlideEnd]);
  return (
    <View style={style}>
      <style href="slider" precedence="default">
        {css}
      </style>
      <input
        ref={field}
        type="range"
        className="slider"
        aria-label={label}
        step="any"
        // Else Safari's mouse gives it no focus, and a text that is being written counts as left.
        tabIndex={0}
        style={{ '--color': color, '--rest': restColor, '--thumb': thumbColor } as CSSProperties}
      />
    </View>
  );
}) satisfies SliderType;
