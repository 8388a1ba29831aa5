import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { willPass } from '#/services/apiClient/answers';
import { HUB_STATE, HubConnection } from '#/services/hub/HubConnection';
import { StoreManager } from '#/store/StoreManager';
import { SessionHelper } from '#/store/session/SessionHelper';
import type { AppDispatch } from '#/store/types';
import { chat, HUB_EVENTS } from '../chat/reducer';
import { ConversationApi, type HubAccessToken } from './ConversationApi';
import type { ChatMessage } from './types';

const HUB = 'conversationHub';
const MOST_RESTARTS = 5;
/** After its restarts the line rests so long, unless the service is heard of before. */
const REST = 30_000;

const { updateReceiveAddMessagesSuccess, updateReceiveRemoveMessageSuccess, ...actions } = chat.Actions;

/** The events of the hub, spelled as it does, and what they tell the store. */
const events: Record<string, (data: never) => Parameters<AppDispatch>[0]> = {
  addCoversationMessageToPage: updateReceiveAddMessagesSuccess,
  removeCoversationMessageFromPage: updateReceiveRemoveMessageSuccess,
  coversationMessageTypingIndicatorPage: (data) => actions.updateReceiveTypingIndicatorSuccess({ data }),
};

const hear = (name: string) => (text: string) => {
  try {
    StoreManager.getStore().dispatch(events[name]?.(JSON.parse(text) as never) as { type: string });
  } catch (error) {
    Logger.log(error);
  }
};

/** The one line on which the service tells at once what others do in conversations. It lives with their list. */
class Helper {
  _connection: HubConnection | null = null;
  _isSignalrHubStarted = false;
  /** Restarts since the last `initialize`. */
  _retryTimes = 0;
  private userId: string | null = null;
  /** Counts the cycles: the token of an earlier one comes too late. */
  private cycle = 0;
  /** Runs while the line rests. */
  private rest: ReturnType<typeof setTimeout> | undefined;
  /** A token is on its way. */
  private isAsking = false;
  /** When the service was last taken at its word. */
  private triedAt = 0;

  constructor() {
    ApiClient.events.on('answered', () => {
      if (this.rest) this.tryAgain();
    });
  }

  /** Whether the line is open, and the signed-in user's own. */
  get isConnected() {
    return this._connection?.state === HUB_STATE.connected && this.userId === SessionHelper.get('userId');
  }

  initialize() {
    this.attemptStop();
    const { cycle } = this;
    this._retryTimes = 0;
    this.userId = SessionHelper.get('userId');
    this.isAsking = true;
    ConversationApi.generateSignalrAccessToken(
      undefined,
      (token) => {
        if (cycle !== this.cycle) return;
        this.isAsking = false;
        this.connect(token);
      },
      (error) => {
        if (cycle !== this.cycle) return;
        this.isAsking = false;
        if (willPass(error)) this.giveUp();
      },
    );
  }

  /** The network or the app is back: a line from before may be dead. */
  resume() {
    if (!this.isConnected) this.initialize();
  }

  /** The service is heard of, which may happen many times a minute, also while only its hub is out of order. */
  tryAgain() {
    const isIdle =
      !this.isAsking && (this._connection?.state ?? HUB_STATE.disconnected) === HUB_STATE.disconnected;
    if (!isIdle || Date.now() - this.triedAt < REST) return;
    this.triedAt = Date.now();
    this.initialize();
  }

  attemptStop() {
    this.cycle += 1;
    this.isAsking = false;
    clearTimeout(this.rest);
    this.rest = undefined;
    this.halt();
    this._connection = null;
  }

  private giveUp() {
    this.rest = setTimeout(() => this.resume(), REST);
  }

  private halt() {
    this._connection?.stop();
    this._isSignalrHubStarted = false;
  }

  private connect({ userId, expiration, userToken }: HubAccessToken) {
    const connection = new HubConnection(AppConfig.APP_SERVICE_BASE, { userId, expiration, userToken });
    this._connection = connection;
    connection.error(() => {
      this._retryTimes += 1;
      if (this._retryTimes <= MOST_RESTARTS) this._start();
      else this.giveUp();
    });
    const proxy = connection.createHubProxy(HUB);
    for (const name of Object.keys(events)) proxy.on(name, hear(name));
    this._start();
  }

  _start() {
    this.halt();
    if (this._retryTimes > MOST_RESTARTS) return;
    this._connection?.start().then(
      () => {
        this._isSignalrHubStarted = true;
        StoreManager.getStore().dispatch({ type: HUB_EVENTS.started });
      },
      () => {}, // the connection has told its error
    );
  }

  /** Passes on to the other members what the user has done. Whether they hear of it changes nothing here. */
  private notify(method: string, ...given: (string | null | undefined)[]) {
    if (!this._isSignalrHubStarted || !given.every(Boolean)) return;
    this._connection?.proxies[HUB.toLowerCase()]?.invoke(method, ...given).catch(() => {});
  }

  notifyAdded = (conversationId?: string, message?: ChatMessage) =>
    this.notify('NotifyConversationMessageAdded', conversationId, message?.messageId, message?.message);

  notifyRemoved = (conversationId?: string, messageId?: string) =>
    this.notify('NotifyConversationMessageRemoved', conversationId, messageId);

  notifyTyping = (conversationId: string | null) =>
    this.notify('NotifyConversationMessageTyping', conversationId);
}

export const SignalrHelper = new Helper();
