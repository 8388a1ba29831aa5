import { Dimensions, type ImageSourcePropType, PixelRatio } from 'react-native';

import basic from '#/images/splash/Default.png';
import tall568 from '#/images/splash/Default-568.png';
import tall667 from '#/images/splash/Default-667h.png';
import tall736 from '#/images/splash/Default-736h.png';
import xhdpi from '#/images/splash/xhdpi.png';
import xxhdpi from '#/images/splash/xxhdpi.png';
import { system } from '#/platform/system';

/** iPhones by their window; all others take the tallest picture. */
const IOS_PICTURES: Record<string, ImageSourcePropType> = {
  '320x480': basic,
  '640x960': basic,
  '640x1136': tall568,
  '750x1334': tall667,
};

/** The background of the splash, to be stretched over the whole screen. */
export function getSplashBackGroundSource(): ImageSourcePropType {
  if (system.os === 'ios') {
    const { width, height } = Dimensions.get('window');
    return IOS_PICTURES[`${width}x${height}`] ?? tall736;
  }
  return PixelRatio.get() > 3 ? xxhdpi : xhdpi;
}
