type OnSubscribed = (pusherType: number, deviceId: string, appId: string, appType: string) => void;
type OnUnsubscribed = (pusherType: number | null, deviceId: string | null) => void;

/** Receives pushed notices. The app is connected to no push service yet, so there is nothing to subscribe to. */
export const NotificationHelper = {
  /** Calls back once the push service has named this device. */
  subscribe(_onSubscribed: OnSubscribed) {},
  /** Calls back only when there was a subscription. */
  unsubscribe(_onUnsubscribed: OnUnsubscribed) {},
};
