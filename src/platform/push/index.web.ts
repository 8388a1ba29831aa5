import { AppConfig } from '#/common/AppConfig';
import { happen, hasSandbox, type Notice, onHappening } from '#/platform/standIns';
import { uuid } from '#/platform/uuid';
import type { JPushEvent, OneSignalEvents, OneSignalNotice, Push } from './types';

const DEVICE_KEY = 'push.device';

/** This browser's identifier, the same in every run. */
function device() {
  const known = localStorage.getItem(DEVICE_KEY);
  if (known) return known;
  const id = uuid();
  localStorage.setItem(DEVICE_KEY, id);
  return id;
}

let connection: EventSource | undefined;

/** The sandbox sends each notice for this device as a `Notice` in JSON. */
function connect() {
  if (!hasSandbox() || connection || typeof EventSource === 'undefined') return;
  connection = new EventSource(`${AppConfig.APP_SERVICE_BASE}/sandbox/push?device=${device()}`);
  connection.onmessage = ({ data }) => happen('notice', JSON.parse(data) as Notice);
}

function disconnect() {
  connection?.close();
  connection = undefined;
}

const asOneSignal = ({ notificationID, additionalData }: Notice): OneSignalNotice => ({
  payload: { notificationID, additionalData },
});

const asJPush = ({ opened, additionalData: { type, extraData } }: Notice): JPushEvent => ({
  notificationEventType: opened ? 'notificationOpened' : 'notificationArrived',
  extras: { type: String(type), extraData: JSON.stringify(extraData) },
});

const listen: { [E in keyof OneSignalEvents]: (listener: OneSignalEvents[E]) => () => void } = {
  received: (listener) => onHappening('notice', (notice) => notice.opened || listener(asOneSignal(notice))),
  opened: (listener) =>
    onHappening('notice', (notice) => notice.opened && listener({ notification: asOneSignal(notice) })),
  ids: (listener) => {
    const timer = setTimeout(() => listener({ userId: device() }));
    return () => clearTimeout(timer);
  },
};

export const push = {
  oneSignal: {
    init: () => {},
    on: (event, listener) => listen[event](listener),
    setSubscription: (isOn) => (isOn ? connect() : disconnect()),
    clearNotices: () => {},
  },
  jPush: {
    init: () => {},
    resumePush: connect,
    stopPush: disconnect,
    getRegistrationID: (callback) => {
      // A real school can't reach a browser: there this device never gets a name.
      if (hasSandbox()) setTimeout(() => callback({ registerID: device() }));
    },
    onNotification: (listener) => onHappening('notice', (notice) => listener(asJPush(notice))),
    clearNotices: () => {},
  },
} satisfies Push as Push;
