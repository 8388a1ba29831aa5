import { handingInLast } from '#/navigation/exercises';
import { NavigationService } from '#/navigation/NavigationService';
import { onBackOf } from '#/navigation/Scene';
import { showAlert } from '#/platform/alert';
import type { SpeechOptions } from '#/services/speech/getReady';

/** Who would lose his answers is asked about them, as by the phone's back key. */
const back = () => {
  const route = NavigationService.getCurrentScreenRouterOBJ();
  const ask = route && handingInLast.includes(route.routeName) && onBackOf(route);
  (ask || NavigationService.goBack)();
};

/** For a screen that is of no use unless the student speaks. */
export const leaveWithoutSpeech = {
  rejectPermissionCallback: back,
  initFailCallback: (title, message, text) =>
    showAlert(title, message, [{ text, style: 'cancel', onPress: back }]),
} satisfies SpeechOptions;
