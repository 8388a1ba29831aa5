import { processColor } from 'react-native';

type Channels = { alpha: number; red: number; green: number; blue: number };

/** The four channels of a colour text, 0 to 255; a text that is no colour counts as transparent black. */
function parse(color: string | undefined): Channels {
  const value = processColor(color);
  const argb = typeof value === 'number' ? value >>> 0 : 0;
  return { alpha: argb >>> 24, red: (argb >>> 16) & 255, green: (argb >>> 8) & 255, blue: argb & 255 };
}

/** The colour that shows when `overlay` lies over `base`: a status bar under a dimmed screen. */
export function blendColor(base: string | undefined, overlay: string): string {
  const below = parse(base);
  const above = parse(overlay);
  const a = below.alpha / 255;
  const b = above.alpha / 255;
  const alpha = a + b - a * b;
  const mix = (channel: 'red' | 'green' | 'blue') => {
    const mixed = (below[channel] / 255) * a * (1 - b) + (above[channel] / 255) * b;
    return alpha === 0 ? 0 : Math.trunc(255 * (mixed / alpha));
  };
  return `rgba(${mix('red')}, ${mix('green')}, ${mix('blue')}, ${Math.trunc(255 * alpha) / 255})`;
}

/** Multiplies the lightness of a colour and keeps its hue and saturation; gives a six-digit hex colour. */
function scaleLightness(color: string, factor: number): string {
  const { red, green, blue } = parse(color);
  const channels = [red / 255, green / 255, blue / 255];
  const max = Math.max(...channels);
  const min = Math.min(...channels);
  const lightness = (max + min) / 2;
  const chroma = max - min;
  const saturation = chroma === 0 ? 0 : chroma / (1 - Math.abs(2 * lightness - 1));
  const scaled = Math.min(1, lightness * factor);
  const range = saturation * (1 - Math.abs(2 * scaled - 1));
  return `#${channels
    .map((channel) => (chroma === 0 ? scaled : scaled - range / 2 + (range * (channel - min)) / chroma))
    .map((channel) =>
      Math.round(channel * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}

export const lighten = (color: string, amount: number) => scaleLightness(color, 1 + amount);
export const darken = (color: string, amount: number) => scaleLightness(color, 1 - amount);

/** Whether light signs are easier to read on a colour than dark ones. */
export function isDark(color: string | undefined): boolean {
  const { alpha, red, green, blue } = parse(color);
  return alpha > 127 && red * 0.299 + green * 0.587 + blue * 0.114 < 140;
}
