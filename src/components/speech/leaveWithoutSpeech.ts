import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import type { SpeechOptions } from '#/services/speech/getReady';

const back = () => NavigationService.navigateByAction(null, NavigationActionKind.BACK);

/** For a screen that is of no use unless the student speaks. */
export const leaveWithoutSpeech = {
  rejectPermissionCallback: back,
  initFailCallback: (title, message, text) =>
    showAlert(title, message, [{ text, style: 'cancel', onPress: back }]),
} satisfies SpeechOptions;
