import { type Notice, onHappening } from '#/platform/standIns';

type Listener = (event: object) => void;
const stops = new Map<Listener, () => void>();

export const LogLevel = { None: 0, Verbose: 6 };

export const OneSignal = {
  initialize() {},
  Debug: { setLogLevel() {}, setAlertLevel() {} },
  Notifications: {
    requestPermission: async () => true,
    getPermissionAsync: async () => true,
    clearAll() {},
    addEventListener(event: 'click' | 'foregroundWillDisplay' | 'permissionChange', listener: Listener) {
      if (event === 'permissionChange') return;
      const tell = ({ notificationID: notificationId, additionalData, opened = false }: Notice) => {
        const notification = { notificationId, additionalData };
        if (opened === (event === 'click')) listener({ notification, getNotification: () => notification });
      };
      stops.set(listener, onHappening('notice', tell));
    },
    removeEventListener: (_: string, listener: Listener) => stops.get(listener)?.(),
  },
  User: {
    pushSubscription: {
      addEventListener() {},
      removeEventListener() {},
      getIdAsync: async () => 'phone',
      optIn() {},
      optOut() {},
    },
  },
};
