import { requestCameraPermissionsAsync } from 'expo-image-picker';

import type { Permission, Permissions } from './types';

const ask: Record<Permission, () => Promise<{ granted: boolean }>> = {
  camera: requestCameraPermissionsAsync,
};

export const permissions = {
  request: async <P extends Permission>(wanted: P[]) => {
    const answers = {} as Record<P, boolean>;
    // One dialog at a time.
    for (const permission of wanted) answers[permission] = (await ask[permission]()).granted;
    return answers;
  },
} satisfies Permissions;
