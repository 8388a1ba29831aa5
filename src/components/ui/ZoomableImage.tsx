import { useEffect, useMemo, useState, type WheelEvent } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  Image,
  type ImageResizeMode,
  type ImageStyle,
  PanResponder,
  type PanResponderGestureState,
  PixelRatio,
  type StyleProp,
  StyleSheet,
  View,
} from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { orientation } from '#/platform/orientation';
import { phoneColumn } from '#/platform/phoneColumn';
import { SafeAreaView } from '#/platform/safeArea';
import { system } from '#/platform/system';
import { t } from '#/translations';
import { Layer } from './Layer';
import { type Fingers, fitInto, IN_FULL, pinch } from './pinching';
import { Touchable } from './Touchable';
import { type Size, usePictureSize } from './usePictureSize';

type Props = { source: { uri: string }; style?: StyleProp<ImageStyle>; resizeMode?: ImageResizeMode };

/** Up to so many pixels a picture is read whole. More could take all the memory that the app has. */
const MOST = { inPage: 8e6, alone: 16e6 };
const hasAtMost = (most: number, { width, height }: Size) => width * height <= most;
/** Where a side is longer, Android reads only every second, third or fourth pixel, unless it is told otherwise. */
const LONG = 2048;
const methodFor = (size: Size | undefined, most: number) =>
  size && Math.max(size.width, size.height) > LONG && hasAtMost(most, size) && system.drawsLargePictures
    ? 'none'
    : 'auto';

/** A picture that opens over the whole screen when it is pressed. There it can be enlarged, and the phone turned. */
export function ZoomableImage({ source, style, resizeMode }: Props) {
  const [isOpen, setOpen] = useState(false);
  const size = usePictureSize(source.uri);
  return (
    <>
      <Touchable accessibilityLabel={t('screens.course.unit:enlarge')} onPress={() => setOpen(true)}>
        <Image
          key={String(size?.isLate ?? false)}
          source={source}
          resizeMode={resizeMode}
          resizeMethod={methodFor(size, MOST.inPage)}
          style={style}
        />
      </Touchable>
      <Layer visible={isOpen} onBack={() => setOpen(false)}>
        <Viewer uri={source.uri} onClose={() => setOpen(false)} />
      </Layer>
    </>
  );
}

function Viewer({ uri, onClose }: { uri: string; onClose: () => void }) {
  const [room, setRoom] = useState(phoneColumn.size);
  const picture = usePictureSize(uri);
  const fitted = useMemo(() => picture && fitInto(room, picture), [picture, room]);
  useEffect(() => {
    orientation.unlock();
    const stopListening = orientation.onChange(() => setRoom(phoneColumn.size()));
    return () => {
      stopListening();
      orientation.portrait();
    };
  }, []);
  return (
    <View style={styles.viewer}>
      {picture && fitted && (
        // Turned, it is seen in full again.
        <Picture
          key={`${room.width} ${room.height}`}
          uri={uri}
          picture={picture}
          room={room}
          fitted={fitted}
          onTap={onClose}
        />
      )}
      <SafeAreaView style={styles.corner}>
        <Touchable
          accessibilityLabel={t('components.base.loadScreenErrorHandler:back')}
          style={styles.close}
          onPress={onClose}
        >
          <Icon name="close" size={26} color={AppColors.textWhite} />
        </Touchable>
      </SafeAreaView>
    </View>
  );
}

type PictureProps = {
  uri: string;
  picture: Size;
  room: Size;
  /** Its size when it is seen in full. */
  fitted: Size;
  onTap: () => void;
};

/** Follows one finger, grows and shrinks between two. */
function Picture({ uri, picture, room, fitted, onTap }: PictureProps) {
  const [shown] = useState(() => ({
    scale: new Animated.Value(1),
    x: new Animated.Value(0),
    y: new Animated.Value(0),
  }));
  const hands = useMemo(() => {
    let place = IN_FULL;
    let before: Fingers | undefined;
    let hasMoved = false;

    const move = (from: Fingers, to: Fingers) => {
      place = pinch(place, from, to, fitted, room);
      for (const key of ['scale', 'x', 'y'] as const) shown[key].setValue(place[key]);
    };
    const follow = (
      { nativeEvent: { touches } }: GestureResponderEvent,
      { dx, dy }: PanResponderGestureState,
    ) => {
      const now = readFingers(touches, room);
      // A finger more or less begins another movement.
      if (before && Boolean(before.spread) === Boolean(now.spread)) move(before, now);
      before = now;
      hasMoved ||= Boolean(now.spread) || Math.hypot(dx, dy) > TAP;
    };
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderGrant() {
        before = undefined;
        hasMoved = false;
      },
      onPanResponderMove: follow,
      onPanResponderRelease: () => hasMoved || onTap(),
    });
    /** A mouse has no second finger, but a wheel. */
    const onWheel = ({ deltaY, clientX, clientY, currentTarget }: WheelEvent<HTMLElement>) => {
      const { left, top, width, height } = currentTarget.getBoundingClientRect();
      const at = { x: clientX - left - width / 2, y: clientY - top - height / 2 };
      move({ ...at, spread: 1 }, { ...at, spread: Math.exp(-deltaY / 300) });
    };
    return { ...panHandlers, onWheel };
  }, [shown, fitted, room, onTap]);
  // A phone reads no more of it than its box can show. So each of its pixels has one of the screen's there, and the box is
  // drawn smaller.
  const width = Math.max(fitted.width, hasAtMost(MOST.alone, picture) ? picture.width / PixelRatio.get() : 0);
  return (
    <View {...hands} style={styles.ground}>
      <Animated.Image
        source={{ uri }}
        resizeMethod={methodFor(picture, MOST.alone)}
        style={{
          width,
          height: (width * picture.height) / picture.width,
          transform: [
            { translateX: shown.x },
            { translateY: shown.y },
            { scale: shown.scale },
            { scale: fitted.width / width },
          ],
        }}
      />
    </View>
  );
}

const readFingers = (
  [first, second]: readonly { pageX: number; pageY: number }[],
  room: PictureProps['room'],
): Fingers => {
  const [x = 0, y = 0] = [first?.pageX, first?.pageY];
  const other = second ?? { pageX: x, pageY: y };
  return {
    x: (x + other.pageX - room.width) / 2,
    y: (y + other.pageY - room.height) / 2,
    spread: second && Math.hypot(x - second.pageX, y - second.pageY),
  };
};

/** A finger that moves less only taps. */
const TAP = 5;

const styles = StyleSheet.create({
  viewer: { flex: 1, backgroundColor: 'black' },
  ground: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    // Else a browser enlarges the whole page.
    ...{ touchAction: 'none' },
  },
  corner: { position: 'absolute', top: 0, right: 0 },
  close: {
    width: AppSizes.touch,
    height: AppSizes.touch,
    margin: AppSizes.paddingXs,
    borderRadius: AppSizes.touch / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.shade,
  },
});
