import { ToastHelper } from '#/components/ui/ToastHelper';
import { permissions } from '#/platform/permissions';

/** What the system has answered when it was last asked. */
export const MediaPermissions = {
  camera: false,
  microphone: false,

  /** Asks for both. Without a microphone nobody sits down: the user is told, and shown where to allow it. */
  async checkPermission(translate: (key: 'noMicrophoneCanNotUpMic') => string) {
    const { camera, microphone } = await permissions.request(['microphone', 'camera']);
    Object.assign(MediaPermissions, { camera, microphone });
    if (microphone) return true;
    ToastHelper.show({ text: translate('noMicrophoneCanNotUpMic'), duration: 5000 });
    permissions.openSettings();
    return false;
  },
};
