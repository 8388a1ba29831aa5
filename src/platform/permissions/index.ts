import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { Linking } from 'react-native';

import { showAlert } from '#/platform/alert';
import { system } from '#/platform/system';
import { t } from '#/translations';
import type { Permission, Permissions } from './types';

/** Asking makes a browser open the microphone for a moment, and show it: that is left out once it is allowed. */
async function askForMicrophone() {
  const known = await getRecordingPermissionsAsync();
  return known.granted ? known : requestRecordingPermissionsAsync();
}

const ask: Record<Permission, () => Promise<{ granted: boolean }>> = {
  camera: requestCameraPermissionsAsync,
  microphone: askForMicrophone,
};

export const permissions = {
  request: async <P extends Permission>(wanted: P[]) => {
    const answers = {} as Record<P, boolean>;
    // One dialog at a time.
    for (const permission of wanted) answers[permission] = (await ask[permission]()).granted;
    return answers;
  },
  openSettings: () => {
    // A browser lets nobody open its settings: it can only be told where they are.
    if (system.isBrowser) showAlert('', t('components.customModule.speechRecognition:AllowInBrowser'));
    else void Linking.openSettings();
  },
} satisfies Permissions;
