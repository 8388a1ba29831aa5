import type { ApiError } from '#/common/callbacks';
import { rest } from '#/common/utils/waiting';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { appLife } from '#/platform/appLife';
import { permissions } from '#/platform/permissions';
import { willPass } from '#/services/apiClient/answers';
import { asSoonAs } from '#/store/asSoonAs';
import { StoreManager } from '#/store/StoreManager';
import { t } from '#/translations';
import { i18nKey } from './speechEnums';
import { findService, type ServiceWish } from './speechServices';
import { speechTokens } from './speechTokens';

/** None of these is called once the screen has left. */
export type SpeechOptions = ServiceWish & {
  onReady?: () => void;
  /** The microphone or the service is missing. The student is asked or told as soon as he sees the screen. */
  onMissing?: () => void;
  rejectPermissionCallback?: () => void;
  initFailCallback?: (title: string, message: string, buttonText: string) => void;
  /** The app leaves the foreground; or another screen covers this one, so that nobody means what is heard now. */
  backgroundStopRecordCallback?: (isCovered: boolean) => void;
};

const text = (key: string) => t(`${i18nKey}:${key}`);

/** To record, nobody needs a token. Who can't be reached in this time hasn't refused it. */
const PATIENCE = 3000;

let latest: object | undefined;
const openScreen = () => NavigationService.getCurrentScreenRouterOBJ()?.key;

/** Sees to it that a student can speak on a screen. Gives the operation to call when that leaves. */
export function getReady(options: SpeechOptions): () => void {
  latest = options;
  let isOpen = true;
  let isInSettings = false;
  let takeBackQuestion = () => {};
  let stopWaiting = () => {};
  const screen = openScreen();
  /** What is wrong waits until the screen is seen: it leads away from there. Of several on it, the latest one speaks. */
  const complain = (act: () => void) => {
    if (!isOpen) return;
    options.onMissing?.();
    stopWaiting = asSoonAs(
      () => openScreen() === screen,
      () => options === latest && act(),
    );
  };

  const askForMicrophone = () => {
    const openSettings = () => {
      isInSettings = true;
      permissions.openSettings();
    };
    takeBackQuestion = showAlert(text('NeedPermissionTitle'), text('NeedPermissionContent'), [
      { text: text('Cancel'), style: 'cancel', onPress: options.rejectPermissionCallback },
      { text: text('OK'), onPress: openSettings },
    ]);
  };
  const prepare = async () => {
    try {
      const { microphone } = await permissions.request(['microphone']);
      if (!microphone) {
        complain(askForMicrophone);
        return;
      }
      const { token } = findService(options);
      if (isOpen && token)
        await Promise.race([speechTokens.getGoodToken(token), rest(PATIENCE)]).catch((error: ApiError) => {
          if (!willPass(error)) throw error;
        });
      if (isOpen) options.onReady?.();
    } catch {
      complain(() => options.initFailCallback?.('', text('InitError'), text('Return')));
    }
  };
  void prepare();
  speechTokens.renewEarly();
  let seen = openScreen();
  const stopFollowing = StoreManager.getStore().subscribe(() => {
    const last = seen;
    seen = openScreen();
    if (seen !== last) options.backgroundStopRecordCallback?.(true);
  });
  const stopWatching = appLife.onChange((state) => {
    if (state !== 'active') options.backgroundStopRecordCallback?.(false);
    else if (isInSettings) {
      isInSettings = false;
      void prepare();
    }
  });
  return () => {
    isOpen = false;
    stopWaiting();
    takeBackQuestion();
    stopFollowing();
    stopWatching();
  };
}
