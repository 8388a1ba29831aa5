/** The size at which a picture of unit data is shown: never wider than the room for it. */
export function getImageWidthHeightWithPath(width: number, height: number, maxWidth: number) {
  return width > maxWidth
    ? { imgWidth: Math.trunc(maxWidth), imgHeight: Math.trunc((height * maxWidth) / width) }
    : { imgWidth: width, imgHeight: Math.trunc(height) };
}
