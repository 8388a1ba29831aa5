import type { TextsByLanguage } from '#/common/utils/language';
import type { UserIcon } from '#/components/ui/Avatar';
import type { AlignmentNode, RecognitionResult } from '#/services/speech/types';

/** A room, as lists and the room server describe it. */
export type RoomInfo = {
  roomId: number;
  /** What people see, type and send to each other. */
  roomNo: number;
  name: string;
  icon?: UserIcon;
  notice: string;
  /** One of `ROOM_TYPE`. */
  roomType: number;
  /** Who may launch a battle: 0 the owner only, 1 everybody. */
  challengeType: number;
  onlineCount: number;
  followCount: number;
  isFollowed: boolean;
  ownerId: string;
  serverAddress?: string;
  needPassword: boolean;
  /** Only its digest, see `encryptPassword`. */
  password?: string;
  /** Whether the user for whom the room was asked may not come in. */
  isblack?: boolean;
};

type Role = { code: string; name: string; icon?: string; level: number };

/** Somebody in the room. */
export type RoomUser = {
  uid: string;
  /** The person's number where sound and picture are exchanged. */
  uin: number;
  name: string;
  icon?: UserIcon;
  role?: Role;
  /** The codes of all roles. */
  roles?: string[];
  /** Of `USER_FLAG_…`. */
  flags: number;
};

/** The same as it comes from the server: the codes of the roles, joined by commas. */
export type ReceivedUser = Omit<RoomUser, 'name' | 'role' | 'roles' | 'flags'> & {
  name?: string | null;
  role?: string | Role;
};

/** A seat with camera and microphone. */
export type VideoSlot = {
  index: number;
  userid: string;
  uin: number;
  /** Of `MIC_…`. */
  flags: number;
  /** 0 when the seat is free. */
  state: number;
  /** Who has freed the seat. */
  operid?: string;
  /** Set when only flags have changed: these. */
  update?: boolean | number;
  add_flags?: number;
  del_flags?: number;
};

/** A taken seat. */
export type Seat = Pick<VideoSlot, 'index' | 'userid' | 'uin' | 'flags'>;

export type PKPlayer = {
  uid?: string;
  name?: string;
  icon?: UserIcon;
  pkLevel?: number;
  pkAll?: number;
  pkWins?: number;
};

/** `chars` are pieces of marked text; joined without a separator they are the sentence. */
export type PKSentence = { chars: string[]; syllables?: string[] };
export type PKDialog = { role: number; sentences: PKSentence[] };
export type PKSubject = {
  data: { title?: string | TextsByLanguage | null; singleUnits: { dialogs: PKDialog[] }[] };
};

/** How the battle stands. `user1` has launched it, `user2` has accepted. */
export type PKState = {
  pkid?: number;
  /** Of `PK_STATE_…`. */
  state: number;
  step?: number;
  /** Whose turn it is: 0 `user1`, 1 `user2`. */
  stepRole?: number;
  dialogIndex?: number;
  sentenceIndex?: number;
  /** The seconds left before it begins. */
  cdown?: number;
  subject?: PKSubject;
  user1: PKPlayer;
  user2: PKPlayer;
};

/** The sentence whose turn it is. Times are in milliseconds. */
export type PKStep = Pick<PKState, 'pkid' | 'step' | 'stepRole' | 'dialogIndex' | 'sentenceIndex'> & {
  /** 1: the speaker only gets ready. */
  prepare?: number;
  duration?: number;
  /** What had gone by when this was sent. */
  elapsed?: number;
};

/** What a player hands in of a sentence: where the recording lies, or what was understood. */
export type PKAnswer = { audioUrl: string } | { answer: RecognitionResult | { error: unknown } };

export type PKError = {
  dialogIndex: number;
  sentenceIndex: number;
  /** As plain text. */
  chars: string;
  totalChars: number;
  wholeWordCount?: number;
  deductScore?: number;
  /** The model's sound, and the player's. */
  audioPath?: string;
  audioUrl?: string;
  /** What was understood, character by character. */
  nodeArray?: AlignmentNode[];
};
export type PKSide = {
  name: string;
  icon?: UserIcon;
  score: number;
  giveup?: boolean;
  errors?: PKError[] | null;
};
export type PKResult = {
  user1: PKSide;
  user2: PKSide;
  audioRateOfUser?: number;
  audioRateOfRobot?: number;
};

/** How the room server answers a request. */
export type RoomAck<Data = undefined> = {
  /** Anything but 0 is a failure. */
  error?: number;
  /** Why: a key of the room texts, or plain words. */
  message?: string;
  data?: Data;
  /** Who was faster, when a battle has been launched already. */
  user1?: PKPlayer;
};

export type JoinAck = RoomAck<{ uid: string; uin: number; rights: string[]; agoraToken: string }>;

/** Who has thrown somebody out. */
export type LeaveInfo = { operid?: string };
