import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { Linking } from 'react-native';

import { showAlert } from '#/platform/alert';
import { appLife } from '#/platform/appLife';
import { system } from '#/platform/system';
import { whileAsking } from '#/platform/updates/holds';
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

const canOpen = async (devices: MediaStreamConstraints) => {
  try {
    for (const track of (await navigator.mediaDevices.getUserMedia(devices)).getTracks()) track.stop();
    return true;
  } catch {
    return false;
  }
};

/** One question for a call. Where one of them is missing it fails as a whole. */
async function askBrowserForCall() {
  if (await canOpen({ audio: true, video: true })) return { camera: true, microphone: true };
  return { camera: false, microphone: await canOpen({ audio: true }) };
}

const returned = () =>
  new Promise<void>((done) => {
    const stopListening = appLife.onChange((state) => {
      if (state !== 'active') return;
      stopListening();
      done();
    });
  });

export const permissions = {
  request: async <P extends Permission>(wanted: P[]): Promise<Record<P, boolean>> => {
    // For photos alone a browser needs no permission.
    if (system.isBrowser && wanted.length > 1) return askBrowserForCall();
    const answers = {} as Record<P, boolean>;
    // One dialog at a time.
    for (const permission of wanted) answers[permission] = (await whileAsking(ask[permission]())).granted;
    return answers;
  },
  openSettings: () => {
    // A browser lets nobody open its settings: it can only be told where they are.
    if (system.isBrowser) {
      showAlert('', t('components.customModule.speechRecognition:AllowInBrowser'));
      return;
    }
    void whileAsking(returned());
    void Linking.openSettings();
  },
} satisfies Permissions;
