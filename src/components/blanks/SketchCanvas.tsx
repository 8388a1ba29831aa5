import { memo, type Ref, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type GestureResponderEvent, PanResponder, PixelRatio, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { system } from '#/platform/system';
import { colors } from './colors';

/** The side of a saved drawing, in pixels. */
const SAVED = 200;
/** Where others make a drawing smaller to save it, an iPhone cuts it off. So it saves one that is drawn small. */
const cutsOff = system.os === 'ios';

export type SketchCanvas = {
  /** Gives the drawing as a transparent PNG, in Base64. */
  save(done: (encoded: string) => void): void;
  reset(): void;
};

type Props = {
  ref?: Ref<SketchCanvas>;
  size: number;
  strokeWidth: number;
  /** Called when a stroke begins. */
  onStroke: () => void;
};

type Point = { x: number; y: number };

/** A stroke that runs softly from the middle between two points to the next middle. */
const draw = ([first, ...rest]: Point[]): string => {
  if (!first) return '';
  let last = first;
  const curves = rest.map((point) => {
    const curve = `Q${last.x} ${last.y} ${(last.x + point.x) / 2} ${(last.y + point.y) / 2}`;
    last = point;
    return curve;
  });
  // Without a length nothing would be seen of a dot.
  return `M${first.x} ${first.y}${curves.join('')}L${last.x + 0.1} ${last.y}`;
};

const Stroke = memo(({ points, width }: { points: Point[]; width: number }) => (
  <Path
    d={draw(points)}
    stroke={colors.stroke}
    strokeWidth={width}
    strokeLinecap="round"
    strokeLinejoin="round"
    fill="none"
  />
));

/** A square on which a finger draws in black. What lies under it shows through. */
export function SketchCanvas({ ref, size, strokeWidth, onStroke }: Props) {
  const saved = useRef<Svg>(null);
  // An iPhone counts in points here, too.
  const side = cutsOff ? Math.floor(SAVED / PixelRatio.get()) : SAVED;
  const [strokes, setStrokes] = useState<Point[][]>([]);
  useImperativeHandle(ref, () => ({
    save: (done) => saved.current?.toDataURL(done, { width: side, height: side }),
    reset: () => setStrokes([]),
  }));

  const latest = useRef(onStroke);
  latest.current = onStroke;
  const { panHandlers } = useMemo(() => {
    /** The finger that draws. A hand that rests on the screen doesn't. */
    let finger: string | undefined;
    const place = ({ nativeEvent }: GestureResponderEvent) => {
      const touch = nativeEvent.changedTouches.find(({ identifier }) => identifier === finger);
      return touch && { x: touch.locationX, y: touch.locationY };
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // A page that scrolls doesn't take the finger away.
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant(event) {
        finger = event.nativeEvent.changedTouches[0]?.identifier;
        const point = place(event);
        if (point) setStrokes((drawn) => [...drawn, [point]]);
        latest.current();
      },
      onPanResponderMove(event) {
        const point = place(event);
        if (point) setStrokes((drawn) => [...drawn.slice(0, -1), [...(drawn.at(-1) ?? []), point]]);
      },
    });
  }, []);
  const drawing = {
    viewBox: `0 0 ${size} ${size}`,
    pointerEvents: 'none',
    children: strokes.map((points, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: strokes never change their order
      <Stroke key={i} points={points} width={strokeWidth} />
    )),
  } as const;
  return (
    <View {...panHandlers} style={[STILL, { width: size, height: size }]}>
      <Svg ref={cutsOff ? undefined : saved} width={size} height={size} {...drawing} />
      {cutsOff && (
        // As a style, the opacity would also be that of the strokes, and the saved drawing empty.
        <Svg ref={saved} width={side} height={side} opacity={0} {...drawing} />
      )}
    </View>
  );
}

/** Else a browser scrolls the page. */
const STILL = { touchAction: 'none' } as ViewStyle;
