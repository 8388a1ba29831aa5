import { type Notice, onHappening } from '#/platform/standIns';

type Listener = (event: object) => void;
const stops = new Map<Listener, () => void>();

export default {
  init() {},
  resumePush() {},
  stopPush() {},
  clearLocalNotifications() {},
  clearAllNotifications() {},
  getRegistrationID: (callback: Listener) => void setTimeout(callback, 0, { registerID: 'phone' }),
  /** All extras come as texts. */
  addNotificationListener(listener: Listener) {
    const tell = ({ opened, additionalData: { type, extraData } }: Notice) =>
      listener({
        notificationEventType: opened ? 'notificationOpened' : 'notificationArrived',
        extras: { type: String(type), extraData: JSON.stringify(extraData) },
      });
    stops.set(listener, onHappening('notice', tell));
  },
  removeListener: (listener: Listener) => stops.get(listener)?.(),
};
