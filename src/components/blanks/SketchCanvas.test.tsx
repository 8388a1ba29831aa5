import { render } from '@testing-library/react';
import { createRef } from 'react';
import { PixelRatio, StyleSheet, type ViewStyle } from 'react-native';
import { Svg } from 'react-native-svg';
import { expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { SketchCanvas } from './SketchCanvas';

test.runIf(system.os === 'ios')('an iPhone saves the whole drawing, in a small picture', () => {
  vi.spyOn(PixelRatio, 'get').mockReturnValue(3);
  // It puts what is drawn, as large as it is, into a picture of so many points. A style's opacity is that of the strokes, too.
  vi.spyOn(Svg.prototype, 'toDataURL').mockImplementation(function (this: Svg, done, size) {
    const { width } = size as { width: number };
    const { opacity = 1 } = (StyleSheet.flatten(this.props.style) ?? {}) as ViewStyle;
    done(JSON.stringify({ pixels: 3 * width, part: width / Number(this.props.width), opacity }));
  });
  const canvas = createRef<SketchCanvas>();
  render(<SketchCanvas ref={canvas} size={370} strokeWidth={10} onStroke={() => {}} />);
  const saved: object[] = [];
  canvas.current?.save((encoded) => saved.push(JSON.parse(encoded)));
  expect(saved).toEqual([{ pixels: 198, part: 1, opacity: 1 }]);
});
