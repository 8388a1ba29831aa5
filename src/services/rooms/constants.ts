export const ROOM_TYPE = { talk: 1, pk: 2 } as const;

/** What the room server numbers. Screens read them as members of `RoomService`. */
export const ROOM_CONSTANTS = {
  // How far the way into the room is.
  DISCONNECTED: 0,
  CONNECTING: 1,
  CONNECTERROR: 2,
  CONNECTED: 3,
  JOINERROR: 4,
  JOINSUCCESS: 5,

  /** The user has a seat. */
  USER_FLAG_UPMIC: 1,

  // What is wrong with a seat's sound and picture: no device, no permission, switched off.
  MIC_AUDIO_NODEV: 1,
  MIC_VIDEO_NODEV: 2,
  MIC_AUDIO_NOPERM: 4,
  MIC_VIDEO_NOPERM: 8,
  MIC_AUDIO_CLOSE: 16,
  MIC_VIDEO_CLOSE: 32,

  LEAVE_ROOM_NORMAL: 0,
  /** The same person has come in elsewhere. */
  LEAVE_ROOM_REJOIN: 1,
  LEAVE_ROOM_KICKOUT: 2,
  LEAVE_ROOM_CLOSED: 3,

  // Beyond "wait" a battle is under way.
  PK_STATE_INIT: 0,
  PK_STATE_WAIT: 1,
  PK_STATE_READY: 2,
  PK_STATE_CDOWN: 3,
  PK_STATE_START: 4,
  PK_STATE_FIGHT: 5,
} as const;
