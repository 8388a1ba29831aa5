/*
 * Answers the requests by which somebody gets a room of his own and its owner reads the blacklist.
 * A code is sent to a phone number, `createroom` checks it against the same number, and the new
 * `Room` is pushed into the list shared with the caller, so lookups there find it at once.
 */
import { ROOM_TYPE } from '../../src/services/rooms/constants';
import { describePerson } from '../school/School';
import { Refusal, type Routes, type Service, text, type UserCall } from '../service';
import { Room } from './Room';
import type { Stage } from './Stage';

const REFUSED = 1;
const PAGE = 10;

const numberOf = ({ fields }: UserCall) => `+${text(fields.isoCode)} ${text(fields.phone)}`;

/** How somebody gets a room, with the code that a phone receives, and whom it keeps out. */
export const ownRoomRoutes = (
  { mails }: Service,
  all: Room[],
  stage: Stage,
  describe: (room: Room, userId: string, url: string) => object,
): Routes => {
  /** Each number has one room at most. */
  const phones = new Set<string>();
  const PATH = '/mobile/plazzo';
  return {
    [`${PATH}/sendsmscode`]: { answer: (call) => mails.sendCode(numberOf(call)) },
    [`${PATH}/createroom`]: {
      answer: (call) => {
        const { account, fields, url } = call;
        const phone = numberOf(call);
        const spendCode = mails.checkCode(phone, fields.verifyCode, 'Incorrect Phone Verify Code.');
        // Checked before `spendCode` runs, so a number that already has a room is refused without
        // using up its code.
        if (phones.has(phone))
          throw new Refusal(REFUSED, "Violation of UNIQUE KEY constraint 'UQ_Room_Phone'.");
        spendCode();
        phones.add(phone);
        const { id: uid, fullName: name, icon } = describePerson(account);
        // Both numbers follow from the length of the list: with 3 rooms the new one gets `roomId`
        // 4 and `roomNo` 1022. Taking rooms out of the list would make them repeat.
        const room = new Room(
          {
            roomId: all.length + 1,
            roomNo: 1001 + 7 * all.length,
            name,
            notice: '',
            roomType: ROOM_TYPE.talk,
            challengeType: 0,
            owner: { uid, name, icon },
            password: '',
            followers: [],
            followCount: 0,
            blacklist: [],
            guests: [],
          },
          stage,
        );
        all.push(room);
        return describe(room, account.id, url);
      },
    },
    [`${PATH}/getblacklist`]: {
      answer: ({ account, fields }) => {
        const room = all.find(({ record }) => record.roomId === Number(fields.roomId));
        if (!room?.isOwner({ uid: account.id })) throw new Refusal(REFUSED, 'This is not your room.');
        const { blacklist } = room.record;
        // Pages count from 1: page 2 starts at entry 10.
        const start = PAGE * (Number(fields.pageIndex) - 1);
        return {
          blackList: blacklist
            .slice(start, start + PAGE)
            .map(({ uid, name, icon }) => ({ userId: uid, name, icon })),
          totalCount: blacklist.length,
        };
      },
    },
  };
};
