import { openSocket, type Socket } from '#/platform/openSocket';
import type { JoinAck, LeaveInfo, ReceivedUser, RoomAck, RoomUser, VideoSlot } from './types';

export type JoinOptions = {
  roomid: number;
  userid: string;
  token: string;
  extra: object;
  /** As it was typed. */
  password?: string;
};

type Users = Record<string, RoomUser>;

export type RoomHandlers = {
  onConnect(client: RoomClient): void;
  onJoinRoom(reply: JoinAck, client: RoomClient): void;
  onConnectError(error: unknown, client: RoomClient): void;
  onReconnecting(client: RoomClient): void;
  onDisconnect(client: RoomClient): void;
  onJoin(user: RoomUser, extra: unknown): void;
  onLeave(userId: string, reason: number, info: LeaveInfo): void;
  onKickout(info: { msg: string }): void;
  onUsers(users: Users, reset: boolean, extra: unknown): void;
  onRights(rights: string[]): void;
  onVideo(slot: VideoSlot): void;
  onVideos(slots: VideoSlot[], reset: boolean): void;
  /** Completes each user that comes, in place. */
  parseUser(user: ReceivedUser): void;
};

/** One visit to a room: the line to its server, who one is there, and the list of seats. */
export class RoomClient {
  socket: Socket | undefined;
  _roomopt: JoinOptions | null = null;
  _callbacks: Partial<RoomHandlers>;
  roomid = 0;
  userid: string | 0 = 0;
  videos: VideoSlot[] = [];

  constructor(handlers: Partial<RoomHandlers>) {
    this._callbacks = handlers;
  }

  connect(url: string) {
    this.socket = openSocket(url)
      .on('connect', () => this._callbacks.onConnect?.(this))
      .on('connect_error', (error: unknown) => this._callbacks.onConnectError?.(error, this))
      .on('reconnecting', () => this._callbacks.onReconnecting?.(this))
      .on('disconnect', () => {
        this._callbacks.onDisconnect?.(this);
        this.forgetIds();
      })
      .on('join', (user: RoomUser, extra: unknown) => {
        this._callbacks.parseUser?.(user);
        this._callbacks.onJoin?.(user, extra);
      })
      .on('leave', (userId: string, reason: number, info: LeaveInfo) => {
        if (userId === this.userid) this.forgetRoom();
        this._callbacks.onLeave?.(userId, reason, info);
      })
      .on('kickout', (info: { msg: string }) => {
        this.forgetRoom();
        this._callbacks.onKickout?.(info);
      })
      .on('users', (users: Users, reset: boolean, extra: unknown) => {
        for (const user of Object.values(users)) this._callbacks.parseUser?.(user);
        this._callbacks.onUsers?.(users, reset, extra);
      })
      .on('rights', (rights: string[]) => this._callbacks.onRights?.(rights))
      .on('video', (slot: VideoSlot) => {
        this.updateVideo(slot);
        this._callbacks.onVideo?.(slot);
      })
      .on('videos', (slots: VideoSlot[], reset: boolean) => {
        if (reset) this.videos = slots;
        else for (const slot of slots) this.updateVideo(slot);
        this._callbacks.onVideos?.(slots, reset);
      });
  }

  joinRoom(options: JoinOptions, ack?: (reply: JoinAck) => void) {
    this.socket?.emit('join', options, (reply: JoinAck) => {
      if (!reply.error) {
        this._roomopt = options;
        this.roomid = options.roomid;
        this.userid = reply.data?.uid ?? 0;
        this.videos = [];
      }
      ack?.(reply);
      this._callbacks.onJoinRoom?.(reply, this);
    });
  }

  videoOfIndex(index: number) {
    return this.videos.find((slot) => slot.index === index) ?? null;
  }

  /** A seat that the room doesn't have is left out. */
  updateVideo(slot: VideoSlot) {
    this.videos = this.videos.map((each) => (each.index === slot.index ? slot : each));
  }

  leaveRoom(callback?: (reply: RoomAck) => void) {
    if (!this._roomopt) return callback?.({ error: -1, message: 'not in room' });
    this.videos = [];
    this.socket?.emit('leave', (reply: RoomAck) => {
      this.forgetRoom();
      callback?.(reply);
    });
  }

  /** The request to leave is written before the line ends. Nobody waits for its answer. */
  close() {
    this.leaveRoom();
    const { socket } = this;
    this.socket = undefined;
    socket?.disconnect();
    this._callbacks = {};
  }

  private forgetRoom() {
    this._roomopt = null;
    this.forgetIds();
  }

  private forgetIds() {
    this.roomid = 0;
    this.userid = 0;
  }
}
