import { useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Path, Rect, Text as SvgText } from 'react-native-svg';

import { AppColors, AppFonts, AppSizes, TextLooks } from '#/common/theme';
import { FlatList } from '#/components/ui/FlatList';
import { Text } from '#/components/ui/Text';
import { drawLine, drawStar, type Place } from '#/platform/curves';
import type { Point } from './series';

type Props = {
  title: string;
  points: readonly Point[];
  kind: 'bars' | 'line' | 'curve';
  color: string;
  /** For values that are long. */
  hasSmallLabels?: boolean;
};

const HEIGHT = 220;
/** Where 0 is, and where the highest value: a curve swings beyond it. */
const AXIS = 182;
const TOP = 46;
/** A phone draws each piece as a picture of its own; a whole year in one would take too much of its memory. */
const PIECE = 10;

const star = drawStar(70);

/** 70 for each point, and so much that a few of them fill the panel. */
const chartWidth = (count: number) => Math.max(330, 70 * count);

/** Values of one period after the other. It opens with the latest, and is drawn in pieces as it is moved. */
export function Chart({ title, points, kind, color, hasSmallLabels = false }: Props) {
  const list = useRef<FlatList<number>>(null);
  const step = chartWidth(points.length) / points.length;
  const places = useMemo(() => {
    const highest = Math.max(...points.map(({ y }) => y)) || 1;
    return points.map(({ y }, i) => ({ x: (i + 0.5) * step, y: AXIS - (y / highest) * (AXIS - TOP) }));
  }, [points, step]);
  const line = useMemo(() => (kind === 'bars' ? '' : drawLine(places, kind === 'curve')), [places, kind]);
  const starts = points.flatMap((_, i) => (i % PIECE === 0 ? i : []));

  const renderMark = ({ x, y }: Place) => {
    if (kind === 'line') return <Circle cx={x} cy={y} r={4} fill={color} />;
    if (kind === 'curve') return <Path d={star} transform={`translate(${x} ${y})`} fill={color} />;
    const width = Math.min(step * 0.2, 30);
    return <Rect x={x - width / 2} y={y} width={width} height={AXIS - y} rx={2} fill={color} />;
  };
  const renderPiece = ({ item: start }: { item: number }) => {
    const own = points.slice(start, start + PIECE);
    const width = own.length * step;
    return (
      <View
        accessible
        role="img"
        aria-label={own.map(({ x, label }) => `${x.replace('\n', ' – ')}: ${label}`).join(', ')}
      >
        <Svg width={width} height={HEIGHT} viewBox={`${start * step} 0 ${width} ${HEIGHT}`}>
          {line ? <Path d={line} fill="none" stroke={color} strokeWidth={2} /> : null}
          {/* A curve that swings below 0 ends at the axis. */}
          <Rect x={start * step} y={AXIS} width={width} height={HEIGHT} fill={AppColors.background} />
          <Rect x={start * step} y={AXIS} width={width} height={1} fill={AppColors.border} />
          {own.map(({ x: name, label }, i) => {
            const place = places[start + i] as Place;
            const [first, last] = name.split('\n');
            return (
              <G key={name}>
                {renderMark(place)}
                <SvgText {...(hasSmallLabels ? smallValue : value)} x={place.x} y={place.y - 10}>
                  {label}
                </SvgText>
                <SvgText {...period} x={place.x} y={AXIS + 17}>
                  {first}
                </SvgText>
                <SvgText {...period} x={place.x} y={AXIS + 31}>
                  {last}
                </SvgText>
              </G>
            );
          })}
        </Svg>
      </View>
    );
  };
  return (
    <View style={styles.panel}>
      <Text look="strong" accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <FlatList
        // Another range is a new list, which opens with its end.
        key={`${points[0]?.x} ${points.length}`}
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        data={starts}
        contentContainerStyle={styles.chart}
        keyExtractor={String}
        renderItem={renderPiece}
        getItemLayout={(_, index) => ({
          index,
          offset: index * PIECE * step,
          length: Math.min(PIECE, points.length - index * PIECE) * step,
        })}
        initialNumToRender={1}
        initialScrollIndex={starts.length - 1}
        windowSize={3}
        onContentSizeChange={() => list.current?.scrollToEnd({ animated: false })}
      />
    </View>
  );
}

const text = { textAnchor: 'middle', fontFamily: AppFonts.base.family } as const;
const value = { ...text, fontSize: TextLooks.caption.fontSize, fill: AppColors.textPrimary };
const smallValue = { ...value, fontSize: TextLooks.tab.fontSize };
const period = { ...value, fill: AppColors.textQuiet };

const styles = StyleSheet.create({
  panel: {
    borderRadius: AppSizes.corner,
    overflow: 'hidden',
    backgroundColor: AppColors.background,
  },
  chart: { flexGrow: 1, justifyContent: 'center' },
  title: { padding: AppSizes.edge, paddingBottom: 0 },
});
