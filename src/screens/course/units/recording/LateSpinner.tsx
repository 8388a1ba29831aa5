import { ActivityIndicator } from 'react-native';

import { AppColors } from '#/common/theme';
import { useIsLong } from '#/components/ui/useIsLong';

/** Most recordings are there at once: nothing flickers for those. */
const PATIENCE = 400;

/** Shows that something is on its way, once that takes long. */
export function LateSpinner() {
  const isLate = useIsLong(PATIENCE);
  return isLate && <ActivityIndicator size="small" color={AppColors.accent} />;
}
