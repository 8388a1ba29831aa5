import { createTurns } from '#/common/utils/turns';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { permissions } from '#/platform/permissions';
import { rtc } from '#/platform/rtc';
import { RoomService } from './RoomService';

/** Android loses the answer to a question when another one is asked meanwhile, or when it draws the whole app anew. */
let inTurn = createTurns();
let latestVisit: typeof RoomService.client;

/** What the system has answered when it was last asked. */
export const MediaPermissions = {
  camera: false,
  microphone: false,
  /** The user knows that there is no microphone. */
  isRefused: false,

  /**
   * Asks for both. Without a microphone nobody sits down: the user is told, and shown where to allow it. What the app
   * does by itself (`isWanted` false) doesn't lead there again.
   */
  async checkPermission(translate: (key: 'noMicrophoneCanNotUpMic') => string, isWanted = true) {
    const isKnown = MediaPermissions.isRefused;
    const visit = RoomService.client;
    // An answer that never comes keeps nobody waiting in the next room.
    if (visit !== latestVisit) inTurn = createTurns();
    latestVisit = visit;
    const { camera, microphone } = await inTurn(async () => {
      const answers = await permissions.request(['microphone', 'camera']);
      if (answers.microphone) await rtc.askForHeadphones();
      return answers;
    });
    Object.assign(MediaPermissions, { camera, microphone, isRefused: !microphone });
    // Whoever has left meanwhile doesn't sit down in the next room.
    if (visit !== RoomService.client) return false;
    if (microphone || (isKnown && !isWanted)) return microphone;
    ToastHelper.show({ text: translate('noMicrophoneCanNotUpMic'), duration: 5000 });
    permissions.openSettings();
    return false;
  },
};
