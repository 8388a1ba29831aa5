import { useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';

import { AppColors } from '#/common/theme';

/** Most recordings are there at once: nothing flickers for those. */
const PATIENCE = 400;

/** Shows that something is on its way, once that takes long. */
export function LateSpinner() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setLate, PATIENCE, true);
    return () => clearTimeout(timer);
  }, []);
  return isLate && <ActivityIndicator size="small" color={AppColors.accent} />;
}
