import { AppConfig } from '#/common/AppConfig';
import { Emitter } from '#/common/Emitter';
import { Logger } from '#/common/Logger';
import { isRecord } from '#/common/utils/values';
import { md5 } from '#/platform/digests';
import { sendRequest } from '#/services/apiClient/request';
import { SessionHelper } from '#/store/session/SessionHelper';
import { ROOM_CONSTANTS } from './constants';
import { RoomApi } from './RoomApi';
import { RoomClient, type RoomHandlers } from './RoomClient';
import type {
  JoinAck,
  LeaveInfo,
  PKAnswer,
  PKResult,
  PKState,
  PKStep,
  ReceivedUser,
  RoomAck,
  RoomInfo,
  RoomUser,
  Seat,
  VideoSlot,
} from './types';

const {
  CONNECTED,
  CONNECTERROR,
  CONNECTING,
  DISCONNECTED,
  JOINERROR,
  JOINSUCCESS,
  LEAVE_ROOM_REJOIN,
  USER_FLAG_UPMIC,
} = ROOM_CONSTANTS;

/** How long a room's record may take. Whoever waits for it can do nothing else. */
const INFO_TIMEOUT = 10_000;

type RoomEvents = {
  onConnectState: [state: number];
  joinRoom: [reply: JoinAck];
  rights: [rights: string[]];
  uinChanged: [uin: number];
  agoraToken: [token: string];
  onConnectError: [error: unknown];
  onDisconnect: [];
  onJoin: [user: RoomUser, extra: unknown];
  onLeave: [userId: string, reason: number, info?: LeaveInfo];
  onKickout: [info: { msg: string }];
  onUsers: [users: Record<string, RoomUser>, reset: boolean, extra: unknown];
  onVideo: [slot: VideoSlot];
  onVideos: [slots: VideoSlot[], reset: boolean];
  startVideo: [slot: VideoSlot];
  stopVideo: [slot: FreedSeat];
  videoCount: [count: number];
  onUpdateUser: [user: RoomUser];
  onRoomInfo: [info: RoomInfo];
  onPKState: [state: PKState];
  onPKStep: [step: PKStep];
  onPKResult: [result: PKResult];
  onNotice: [text: string];
  onSysMsg: [key: string];
  onChatMsg: [message: { from: string; text: string }];
  onBanChat: [ban: { userid: string; minutes: number }];
  onAddBlack: [user: { userid: string }];

  // What screens that don't know each other tell one another.
  /** A room opens and closes; the value stands for its screen. */
  onRoomMount: [screen: object];
  onRoomUnmount: [screen: object];
  /** The owner's settings are open. */
  onRoomSetting: [isOpen: boolean];
  /** There is a new room. */
  reloadRooms: [];
  /** What went wrong in the room, for its chat. */
  error: [message: string];
};

/** Of a seat that is no longer there, only the number is known. */
export type FreedSeat = Pick<VideoSlot, 'index' | 'state'> & Partial<VideoSlot>;
type Answered<Data = undefined> = (reply: RoomAck<Data>) => void;

const ROLES = [{ code: 'owner', name: 'Room Owner', level: 1 }];
const NO_ROLE = { code: '', name: '', icon: '', level: 99 };

/** All that belongs to one visit, as it is before and after. */
const outside = () => ({
  roomid: 0,
  userid: '',
  uin: 0,
  info: {} as Partial<RoomInfo>,
  pkstate: { state: ROOM_CONSTANTS.PK_STATE_INIT, user1: {}, user2: {} } as PKState,
  pkstep: {} as PKStep,
  rights: [] as string[],
  agoraToken: undefined as string | undefined,
  connectError: undefined as unknown,
  users: new Map<string, RoomUser>(),
  /** Who is leaving, while the others are told. */
  tmp_users: new Map<string, RoomUser>(),
  /** By the seats' numbers; a free one has no entry. */
  videos: [] as (Seat | undefined)[],
});

/** The app inside a live room, one at a time: who and what is there, what happens, and all that one can do. */
export class LiveRoom {
  readonly events = new Emitter<RoomEvents>();
  readonly roles = ROLES;
  client: RoomClient | undefined;
  connectState: number = DISCONNECTED;
  /** As typed, for the next join. */
  password: string | undefined;
  /** The room has been left: nothing may connect until the next one is chosen. */
  forceClose = false;

  roomid!: number;
  userid!: string;
  uin!: number;
  info!: Partial<RoomInfo>;
  pkstate!: PKState;
  pkstep!: PKStep;
  rights!: string[];
  agoraToken: string | undefined;
  connectError: unknown;
  users!: Map<string, RoomUser>;
  tmp_users!: Map<string, RoomUser>;
  videos!: (Seat | undefined)[];

  constructor() {
    Object.assign(this, outside());
  }

  // Coming and going

  setUserId(id: string) {
    this.userid = id;
  }

  setRoomId(id: number) {
    this.roomid = id;
    this.forceClose = false;
  }

  setPassword(password?: string) {
    this.password = password;
  }

  /** Connects and joins. All rooms are on one server, whatever address a room names. */
  setServer(_serverAddress?: string) {
    const { roomid, userid } = this;
    if (this.client) {
      this.dropClient();
      Object.assign(this, outside(), { roomid, userid });
    }
    if (this.forceClose) return;
    const client = new RoomClient(this.handlers);
    this.client = client;
    this.connectState = CONNECTING;
    client.connect(AppConfig.ROOM_SERVER_URL);
    for (const [event, handle] of Object.entries(this.roomEvents))
      client.socket?.on(event, (value) => {
        if (client === this.client) handle(value);
      });
  }

  closeClient() {
    this.forceClose = true;
    this.dropClient();
    Object.assign(this, outside());
    this.connectState = DISCONNECTED;
  }

  /** Whatever the old line still says belongs to a room that has been left. */
  private dropClient() {
    const { client } = this;
    this.client = undefined;
    client?.close();
    this._updateVideos([]);
  }

  private setConnectState(state: number, error?: unknown) {
    this.connectState = state;
    this.connectError = error;
    this.events.emit('onConnectState', state);
  }

  /** Who has none may get null. */
  private setRights(rights: string[] | null) {
    this.rights = rights ?? [];
    this.events.emit('rights', this.rights);
  }

  private setUin(uin: number) {
    this.uin = uin;
    this.events.emit('uinChanged', uin);
  }

  private setAgoraToken(token: string) {
    this.agoraToken = token;
    this.events.emit('agoraToken', token);
  }

  // Who and what is there

  getUser(uid: string): RoomUser {
    const known = this.users.get(uid) ?? this.tmp_users.get(uid);
    return known ?? { uin: 0, uid, name: String(uid), icon: {}, flags: 0 };
  }

  getMyUser() {
    return this.getUser(this.userid);
  }

  isRoomOwner() {
    return this.userid === this.info.ownerId;
  }

  userVideo(uid: string): Seat | null {
    return this.videos.find((seat) => seat?.userid === uid) ?? null;
  }

  userFlags({ uid }: Pick<RoomUser, 'uid'>) {
    return this.userVideo(uid) ? USER_FLAG_UPMIC : 0;
  }

  hasRights(right: string) {
    return this.rights.includes(right);
  }

  videoUserId = (index: number) => this.videos[index]?.userid ?? 0;
  videoUin = (index: number) => this.videos[index]?.uin ?? 0;
  videoFlags = (index: number) => this.videos[index]?.flags ?? 0;

  // What one can do. Outside a room each is refused at once.

  roomInfo = (callback: Answered<RoomInfo>) => this.ask('roomInfo', [], callback);
  clearBlacklist = (callback: Answered) => this.ask('clearBlacklist', [], callback);
  mediaTestToken = (callback: Answered<{ token: string }>) => this.ask('mediaTestToken', [], callback);

  updateSetting = this.request<{ key: string; value: string | number }, RoomInfo>('updateSetting');
  sendChatMsg = this.request<{ text: string }>('sendChatMsg');
  banTextChat = this.request<{ userid: string; minutes: number }>('banTextChat');
  addBlacklist = this.request<{ userid: string }>('addBlacklist');
  removeBlacklist = this.request<{ userid: string }>('removeBlacklist');

  startMic = this.request<{ vindex: number }>('startMic');
  stopMic = this.request<{ vindex: number }>('stopMic');
  updateMic = this.request<{ vindex: number; add_flags: number; del_flags: number }>('updateMic');

  launchPK = this.request<object>('launchPK');
  acceptPK = this.request<object>('acceptPK');
  cancelPK = this.request<object>('cancelPK');
  nextPKStep = this.request<{ step: number }>('nextPKStep');
  updatePKResult = this.request<{
    pkid: number;
    dialogIndex: number;
    sentenceIndex: number;
    result: PKAnswer;
  }>('updatePKResult');

  private request<Fields extends object, Data = undefined>(name: string) {
    return (fields: Fields, callback: Answered<Data>) => this.ask(name, [fields], callback);
  }

  private ask<Data>(name: string, fields: object[], callback: Answered<Data>) {
    const { socket } = this.client ?? {};
    if (socket) socket.emit(name, ...fields, callback);
    else callback({ error: -1, message: 'notInRoom' });
  }

  // What the room server tells

  private get handlers(): Partial<RoomHandlers> {
    return {
      onConnect: (client) => {
        this.setConnectState(CONNECTED);
        const { roomid, userid, password } = this;
        const token = SessionHelper.get('authorization')?.accessToken ?? '';
        client.joinRoom({ roomid, userid, token, extra: {}, ...(password && { password }) });
      },
      onConnectError: (error) => {
        this.events.emit('onConnectError', error);
        this.setConnectState(CONNECTERROR, error);
      },
      onDisconnect: (client) => {
        // Not when the app itself has ended the line.
        if (client !== this.client) return;
        this.events.emit('onDisconnect');
        this.setConnectState(DISCONNECTED);
      },
      onJoinRoom: (reply) => {
        this.events.emit('joinRoom', reply);
        if (reply.error || !reply.data) {
          this.setRights([]);
          return this.setConnectState(JOINERROR, reply.message);
        }
        const { rights, uin, agoraToken } = reply.data;
        this.setRights(rights);
        this.setUin(uin);
        this.setAgoraToken(agoraToken);
        this.setConnectState(JOINSUCCESS);
      },
      onRights: (rights) => this.setRights(rights),
      parseUser: (user) => this.parseUser(user),
      onJoin: (user, extra) => {
        this.users.set(user.uid, user);
        this.events.emit('onJoin', user, extra);
      },
      onUsers: (users, reset, extra) => {
        if (reset) this.users.clear();
        for (const user of Object.values(users)) this.users.set(user.uid, user);
        this.events.emit('onUsers', users, reset, extra);
      },
      onLeave: (uid, reason, info) => {
        const user = this.users.get(uid);
        if (user) this.tmp_users.set(uid, user);
        this.users.delete(uid);
        const isMe = uid === this.userid;
        this.events.emit('onLeave', uid, reason, info);
        this.tmp_users.delete(uid);
        if (isMe && reason === LEAVE_ROOM_REJOIN) this.closeClient();
      },
      onKickout: (info) => {
        this.events.emit('onKickout', info);
        this.closeClient();
      },
      onVideo: (slot) => {
        this.events.emit('onVideo', slot);
        this._updateVideos();
      },
      onVideos: (slots, reset) => {
        this.events.emit('onVideos', slots, reset);
        this._updateVideos();
      },
    };
  }

  /** The events that mean nothing to the line itself. */
  private roomEvents = {
    roominfo: (info: RoomInfo) => {
      this.info = info;
      this.events.emit('onRoomInfo', info);
    },
    pkstate: (state: PKState) => {
      const { pkid, step, stepRole, dialogIndex, sentenceIndex } = state;
      // Whoever hasn't come yet may be left out.
      const players = { user1: state.user1 ?? {}, user2: state.user2 ?? {} };
      this.pkstate = { ...state, ...players, subject: state.subject ?? this.pkstate.subject };
      this.pkstep = { pkid, step, stepRole, dialogIndex, sentenceIndex, prepare: 0, duration: 0 };
      this.events.emit('onPKState', this.pkstate);
    },
    pkstep: (step: PKStep) => {
      this.pkstep = { ...step };
      this.events.emit('onPKStep', this.pkstep);
    },
    pkresult: (result: PKResult) => this.events.emit('onPKResult', result),
    notice: (text: string) => this.events.emit('onNotice', text),
    sysmsg: (key: string) => this.events.emit('onSysMsg', key),
    chatmsg: (message: { from: string; text: string }) => this.events.emit('onChatMsg', message),
    banchat: (ban: { userid: string; minutes: number }) => this.events.emit('onBanChat', ban),
    addblack: (user: { userid: string }) => this.events.emit('onAddBlack', user),
  };

  private parseUser(user: ReceivedUser) {
    const roles = String(user.role ?? '').split(',');
    const role = ROLES.find(({ code }) => roles.includes(code)) ?? NO_ROLE;
    Object.assign(user, { name: user.name ?? String(user.uid), roles, role, flags: this.userFlags(user) });
  }

  private updateUserFlags(uid: string, add: number, remove: number) {
    const user = this.users.get(uid);
    if (!user) return;
    const flags = (user.flags | add) & ~remove;
    if (flags === user.flags) return;
    const changed = { ...user, flags };
    this.users.set(uid, changed);
    this.events.emit('onUpdateUser', changed);
  }

  // The seats

  /** Makes the seats what the server's list says, and tells of each change on the way. */
  _updateVideos(slots = this.client?.videos ?? []) {
    const before = this.videos.length;
    for (const slot of slots)
      if (slot.state) this._startVideo(slot);
      else this._stopVideo(slot);
    for (let index = slots.length; index < before; index += 1) this._stopVideo({ index, state: 0 });
    if (before > slots.length) this.videos.length = slots.length;
    if (before !== slots.length) this.events.emit('videoCount', slots.length);
  }

  _startVideo(slot: VideoSlot) {
    const { index, userid, uin, flags } = slot;
    const seat = this.videos[index];
    if (seat && seat.flags !== flags) {
      seat.flags = flags;
      this.events.emit('startVideo', slot);
    }
    if (seat && (seat.userid !== userid || seat.uin !== uin)) this._stopVideo(slot);
    if (this.videos[index]) return;
    this.videos[index] = { index, userid, uin, flags };
    this.updateUserFlags(userid, USER_FLAG_UPMIC, 0);
    this.events.emit('startVideo', slot);
  }

  _stopVideo(slot: FreedSeat) {
    const seat = this.videos[slot.index];
    if (!seat) return;
    this.updateUserFlags(seat.userid, 0, USER_FLAG_UPMIC);
    this.videos[slot.index] = undefined;
    this.events.emit('stopVideo', slot);
  }

  // What can be asked from outside

  getUserId() {
    return SessionHelper.get('userId');
  }

  /** The form in which a room's record names its password. No password has none. */
  encryptPassword(password = '') {
    return password && md5(password + AppConfig.ROOM_PASSWORD_SALT);
  }

  /** The room as its server knows it now; null when there is none. With a user also whether that one may come in. */
  async getRoomInfo(
    _serverAddress: string | undefined,
    roomId: number,
    userId?: string | null,
  ): Promise<RoomInfo | null> {
    const base = AppConfig.ROOM_SERVER_URL.toLowerCase().replace(/^ws/, 'http').replace(/\/*$/, '/');
    const forUser = userId ? `&userId=${encodeURIComponent(userId)}` : '';
    const answer = await sendRequest({
      method: 'GET',
      url: `${base}getroominfo?roomId=${roomId}${forUser}`,
      headers: {},
      timeout: INFO_TIMEOUT,
    });
    const { data } = answer;
    if (!isRecord(data)) throw answer;
    if (String(data.Message ?? '').includes('RoomId is invalid')) return null;
    if (data.message || data.Message) {
      Logger.log(`The room server doesn't describe room ${roomId}: ${data.message ?? data.Message}`);
      throw data;
    }
    return isRecord(data.data) && data.data.roomId ? (data.data as RoomInfo) : null;
  }

  /** The user's own room; null for somebody who has none. */
  async getMyRoom() {
    const ownerId = this.getUserId() ?? '';
    const { rooms } = await new Promise<{ rooms: RoomInfo[] }>((done, fail) =>
      RoomApi.getRoomList({ ownerId, pageIndex: 1 }, done, fail),
    );
    return rooms[0] ? this.getRoomInfo(rooms[0].serverAddress, rooms[0].roomId) : null;
  }
}

export const RoomService = Object.assign(new LiveRoom(), ROOM_CONSTANTS);
