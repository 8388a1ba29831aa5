import { Image, type ImageProps } from 'react-native';

import { buildFilePathInUnits } from '#/common/utils/files';

type Props = Omit<ImageProps, 'source'> & { path?: string | null };

/** A picture of the exercise, from the device where it is there. Without a path nothing is drawn. */
export const Picture = ({ path, ...props }: Props) =>
  path ? <Image {...props} source={{ uri: buildFilePathInUnits(path) }} /> : null;
