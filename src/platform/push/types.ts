/** A notice as it comes through OneSignal. */
export type OneSignalNotice = {
  payload: { notificationID?: string; additionalData?: { type?: number; extraData?: unknown } };
};

export type OneSignalEvents = {
  /** A notice arrived. */
  received: (notice: OneSignalNotice) => void;
  /** The user tapped a notice; one that started the app is handed over as soon as somebody listens. */
  opened: (result: { notification: OneSignalNotice }) => void;
  /** The device's identifier is known; told to late listeners too. */
  ids: (device: { userId: string }) => void;
};

export type OneSignal = {
  /** Shows notices while the app is in front, and asks the user for the permission. */
  init(appId: string): void;
  /** Gives the operation that ends the listening. */
  on<E extends keyof OneSignalEvents>(event: E, listener: OneSignalEvents[E]): () => void;
  /** Notices come as soon as the user allows them. He isn't asked here. */
  setSubscription(isOn: boolean): void;
  /** Takes away the notices that the phone shows. */
  clearNotices(): void;
};

/** A notice as it comes through JPush: all extras are texts, `extraData` is JSON. */
export type JPushEvent = {
  notificationEventType: 'notificationArrived' | 'notificationOpened';
  extras: { type?: string; extraData?: string };
};

export type JPush = {
  init(): void;
  resumePush(): void;
  stopPush(): void;
  /** Answers with an empty text while the device isn't registered yet. */
  getRegistrationID(callback: (result: { registerID: string }) => void): void;
  /** For one listener at a time. Gives the operation that ends the listening. */
  onNotification(listener: (event: JPushEvent) => void): () => void;
  /** Takes away the notices that the phone shows. */
  clearNotices(): void;
};

/** Both push services. The browser acts as an Android phone in China: its notices come through `jPush`. */
export type Push = { oneSignal: OneSignal; jPush: JPush };
