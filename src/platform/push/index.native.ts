import JPushKit from 'jpush-react-native';
import { PermissionsAndroid, Platform } from 'react-native';
import { LogLevel, OneSignal as OneSignalKit } from 'react-native-onesignal';

import { Logger } from '#/common/Logger';
import { whileAsking } from '#/platform/updates/holds';
import type { OneSignalEvents, OneSignalNotice, Push } from './types';

const { Notifications, User, Debug } = OneSignalKit;

type KitNotice = { notificationId: string; additionalData?: object };
const asOneSignal = ({ notificationId, additionalData }: KitNotice): OneSignalNotice => ({
  payload: { notificationID: notificationId, additionalData },
});

const listen: { [E in keyof OneSignalEvents]: (listener: OneSignalEvents[E]) => () => void } = {
  // The service reports an arrival only while the app is in front. The lists are loaded anew on every return to it.
  received: (listener) => {
    const handle = (event: { getNotification(): KitNotice }) =>
      listener(asOneSignal(event.getNotification()));
    Notifications.addEventListener('foregroundWillDisplay', handle);
    return () => Notifications.removeEventListener('foregroundWillDisplay', handle);
  },
  opened: (listener) => {
    const handle = (event: { notification: KitNotice }) =>
      listener({ notification: asOneSignal(event.notification) });
    Notifications.addEventListener('click', handle);
    return () => Notifications.removeEventListener('click', handle);
  },
  ids: (listener) => {
    let known: string | undefined;
    const tell = (userId?: string | null) => {
      if (!userId || userId === known) return;
      known = userId;
      listener({ userId });
    };
    const handle = ({ current }: { current: { id?: string } }) => tell(current.id);
    User.pushSubscription.addEventListener('change', handle);
    User.pushSubscription.getIdAsync().then(tell, () => {
      // Not known yet: the change will tell.
    });
    return () => {
      known = undefined;
      User.pushSubscription.removeEventListener('change', handle);
    };
  },
};

/** Somebody wants notices on this phone. */
let isWanted = false;

/** `optIn` asks for a missing permission by itself: who has refused it would be asked at each start. */
const followPermission = (isGranted: boolean) => {
  if (isGranted && isWanted) User.pushSubscription.optIn();
};

export const push = {
  oneSignal: {
    init: (appId) => {
      if (!appId) return;
      // It writes down whole notices.
      Debug.setLogLevel(__DEV__ ? LogLevel.Verbose : LogLevel.None);
      Debug.setAlertLevel(LogLevel.None);
      OneSignalKit.initialize(appId);
      Notifications.addEventListener('permissionChange', followPermission);
      whileAsking(Notifications.requestPermission(false)).catch(Logger.log);
    },
    on: (event, listener) => listen[event](listener),
    setSubscription: (isOn) => {
      isWanted = isOn;
      if (isOn) Notifications.getPermissionAsync().then(followPermission, Logger.log);
      else User.pushSubscription.optOut();
    },
    clearNotices: () => Notifications.clearAll(),
  },
  jPush: {
    init: () => {
      // Android takes the real values from its manifest.
      JPushKit.init({ appKey: '', channel: '', production: true });
      // Before Android 13 there is no such permission: the question only takes the app away for a moment.
      if (Number(Platform.Version) < 33) return;
      whileAsking(PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS)).catch(
        Logger.log,
      );
    },
    resumePush: () => JPushKit.resumePush(),
    stopPush: () => JPushKit.stopPush(),
    getRegistrationID: (callback) => JPushKit.getRegistrationID(callback),
    onNotification: (listener) => {
      JPushKit.addNotificationListener(listener);
      return () => JPushKit.removeListener(listener);
    },
    clearNotices: () => {
      JPushKit.clearLocalNotifications();
      // Those that were pushed.
      JPushKit.clearAllNotifications();
    },
  },
} satisfies Push;
