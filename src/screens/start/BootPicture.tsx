import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { useIsLong } from '#/components/ui/useIsLong';
import { ZelLogoSmall } from '#/images/ZelLogoSmall';

/** The width of the logo in the picture that the system shows while the app starts. */
export const BOOT_LOGO = 124;
/** A start that is over sooner shows one picture from beginning to end. */
const PATIENCE = 300;

/** Goes on where the picture of the system or the page ends. Only who has to wait sees the sign of a wait in it. */
export function BootPicture({ children }: { children: ReactNode }) {
  const isWaiting = useIsLong(PATIENCE);
  return <View style={styles.page}>{isWaiting ? children : <ZelLogoSmall size={BOOT_LOGO} onDark />}</View>;
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.headingPrimary,
  },
});
