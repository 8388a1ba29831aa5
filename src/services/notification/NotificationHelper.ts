import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { afterStart } from '#/navigation/afterStart';
import { isExerciseOpen } from '#/navigation/exercises';
import { liveRoom } from '#/navigation/liveRoom';
import { NavigationService } from '#/navigation/NavigationService';
import type { Destination } from '#/navigation/params';
import { isTab } from '#/navigation/router';
import { showAlert } from '#/platform/alert';
import { appLife } from '#/platform/appLife';
import { push } from '#/platform/push';
import type { JPushEvent, OneSignalNotice } from '#/platform/push/types';
import { system } from '#/platform/system';
import { noteCall } from '#/platform/updates/holds';
import { StoreManager } from '#/store/StoreManager';
import { t } from '#/translations';
import { arrivalOf, destinationOf, type Notice } from './notices';

const { oneSignal, jPush } = push;

/** The push services, as the teaching service numbers them. */
const ONE_SIGNAL = 0;
const JPUSH = 1;

const usesOneSignal = () => system.os === 'ios';

type OnSubscribed = (pusherType: number, deviceId: string, appId: string, appType: string) => void;
type OnUnsubscribed = (pusherType: number | null, deviceId: string | null) => void;

/** The service needs no identifier to tell this app from others. */
const APP_ID = '';
const ACTIVE_DELAY = 500;
const REGISTRATION_DELAY = 1000;

const fromOneSignal = ({ payload }: OneSignalNotice): Notice | undefined => {
  const { type, extraData } = payload.additionalData ?? {};
  return type === undefined ? undefined : { type: Number(type), extraData };
};

const fromJPush = ({ extras }: JPushEvent): Notice | undefined =>
  extras?.type ? { type: Number(extras.type), extraData: parse(extras.extraData) } : undefined;

function parse(text = ''): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // Whoever needs the data ignores the notice.
    return undefined;
  }
}

const askToLeave = (question: string, onPress: () => void) =>
  showAlert('', question, [
    { text: t('components.ui.commonmodal:cancel'), style: 'cancel' },
    { text: t('components.ui.commonmodal:ok'), onPress },
  ]);

/**
 * Receives pushed notices: tells the lists what has arrived, and opens the screen of a notice that the user taps.
 * Phones with Android use JPush, which also works in China, the others OneSignal.
 */
class PushNotifications {
  _isSubscribed = false;
  _supportedThirdPusherType: number | null = null;
  /** How the push service calls this device. */
  _deviceId: string | null = null;
  /** OneSignal may bring a notice twice. */
  private readonly _recievedNotifications = new Set<string>();
  /** The number of subscriptions that have ended. What was begun for one of them stops. */
  private ended = 0;

  readonly oneSignalPushListeners = {
    onReceived: (notice: OneSignalNotice) => {
      const { notificationID } = notice.payload;
      if (notificationID && this._recievedNotifications.has(notificationID)) return;
      if (notificationID) this._recievedNotifications.add(notificationID);
      this.arrive(fromOneSignal(notice));
    },
    onOpened: ({ notification }: { notification: OneSignalNotice }) => this.open(fromOneSignal(notification)),
  };

  readonly jPushListeners = {
    receiveNotificationListener: (event: JPushEvent) => {
      if (event.notificationEventType === 'notificationArrived') this.arrive(fromJPush(event));
      if (event.notificationEventType === 'notificationOpened') this.open(fromJPush(event));
    },
  };

  /** Each ends the listening to one kind of event. */
  private stops: (() => void)[] = [];

  /** At the start of the app, whoever is signed in: asks the user to allow notices. */
  initialize() {
    try {
      if (usesOneSignal()) oneSignal.init(AppConfig.ONESIGNAL_APP_ID);
    } catch (error) {
      // The app starts without notices rather than not at all.
      Logger.log(error);
    }
  }

  /** Calls back once the push service has named this device, and again when the name changes. */
  subscribe(onSubscribed: OnSubscribed) {
    if (this._isSubscribed) return;
    this._isSubscribed = true;
    try {
      if (usesOneSignal()) this.subscribeToOneSignal(onSubscribed);
      else this.subscribeToJPush(onSubscribed);
    } catch (error) {
      Logger.log(error);
    }
  }

  private subscribeToOneSignal(onSubscribed: OnSubscribed) {
    const { ended } = this;
    this.stops = [
      oneSignal.on('opened', this.oneSignalPushListeners.onOpened),
      oneSignal.on('received', this.oneSignalPushListeners.onReceived),
      oneSignal.on('ids', ({ userId }) => {
        if (ended !== this.ended) return;
        this._supportedThirdPusherType = ONE_SIGNAL;
        this._deviceId = userId;
        onSubscribed(ONE_SIGNAL, userId, APP_ID, system.os);
        oneSignal.setSubscription(true);
      }),
    ];
  }

  private subscribeToJPush(onSubscribed: OnSubscribed) {
    this._supportedThirdPusherType = JPUSH;
    // Comes first: the notice that started the app is handed over while JPush initialises.
    this.stops = [jPush.onNotification(this.jPushListeners.receiveNotificationListener)];
    jPush.init();
    jPush.resumePush();
    this.getJpushRegisterId((id) => {
      this._deviceId = id;
      onSubscribed(JPUSH, id, APP_ID, 'android');
    });
  }

  /** Asks until there is one, or until the subscription ends. */
  getJpushRegisterId(callback: (id: string) => void) {
    const { ended } = this;
    const ask = () =>
      jPush.getRegistrationID(({ registerID }) => {
        if (ended !== this.ended) return;
        if (registerID) callback(registerID);
        else setTimeout(ask, REGISTRATION_DELAY);
      });
    ask();
  }

  /** Calls back only when there was a subscription. */
  unsubscribe(onUnsubscribed: OnUnsubscribed) {
    if (!this._isSubscribed) return;
    this._isSubscribed = false;
    this.ended += 1;
    this.reset();
    if (usesOneSignal()) oneSignal.setSubscription(false);
    else jPush.stopPush();
    onUnsubscribed(this._supportedThirdPusherType, this._deviceId);
  }

  reset() {
    for (const stop of this.stops.splice(0)) stop();
    // They hold the texts of chats.
    (usesOneSignal() ? oneSignal : jPush).clearNotices();
  }

  private arrive(notice: Notice | undefined) {
    const action = notice && arrivalOf(notice);
    if (action) StoreManager.getStore().dispatch(action);
  }

  private open(notice: Notice | undefined) {
    const destination = notice && destinationOf(notice);
    if (!destination) return;
    noteCall();
    this.internalNavigateToPage(destination);
  }

  /** A tap on a notice also brings the app to the front; the screen opens once it is there. */
  private internalNavigateToPage(destination: Destination) {
    if (appLife.state() !== 'active') {
      setTimeout(() => this.internalNavigateToPage(destination), ACTIVE_DELAY);
      return;
    }
    const go = () => afterStart(() => NavigationService.goTo(destination));
    const questions = [
      liveRoom() && t('screens.plazzo.room:leaveForNotice'),
      isExerciseOpen() && t('screens.homework.homeworkunit:leaveForNotice'),
    ].filter(Boolean);
    // Other screens open over the room or the exercise.
    if (isTab(destination[0]) && questions.length > 0) askToLeave(questions.join('\n'), go);
    else go();
  }
}

export const NotificationHelper = new PushNotifications();
