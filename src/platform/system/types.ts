export type System = {
  /** The browser acts as an Android phone. */
  os: 'android' | 'ios';
  isBrowser: boolean;
  /** What `useNativeDriver` of an animation takes: a browser has no such driver. */
  nativeDriver: boolean;
  /** Before version 9, Android may leave out a picture with a side that is too long for the graphics chip. */
  drawsLargePictures: boolean;
};
