import { ROOM_TYPE } from '../../src/services/rooms/constants';
import { describePerson, type School } from './School';

/** Somebody in a room, as the others see them. */
export type Guest = { uid: string; name: string; icon: object };

/** A room while nobody is in it. */
export type RoomRecord = {
  roomId: number;
  roomNo: number;
  name: string;
  notice: string;
  roomType: number;
  /** 0: only the owner launches battles. */
  challengeType: number;
  owner: Guest;
  password: string;
  followers: string[];
  /** How many more follow it. */
  followCount: number;
  blacklist: Guest[];
  /** Scripted people who are there from the start. */
  guests: Guest[];
};

type Row = [name: string, notice: string, guests: number, more?: Partial<RoomRecord> & { ownerId?: string }];

const pk = { roomType: ROOM_TYPE.pk, challengeType: 1 };
const ROOMS: Row[] = [
  ['Tea with Lin Yue', 'Every evening from six. Beginners are welcome, nobody laughs at mistakes.', 5],
  ['Who speaks faster?', 'Two minutes, one dialogue. Anybody may challenge.', 3, pk],
  ['Jun 的小屋', '我每天晚上在这儿。Come in and say hello!', 0, { ownerId: 'student2' }],
  ['The quiet corner', 'Password: 1234', 2, { password: '1234' }],
  ['Early birds', 'From six to seven in the morning. The owner has to wake up first.', 0],
  ['No visitors today', 'We prepare for the exam.', 2],
  ['火锅爱好者', '今天聊四川菜。你吃辣吗？', 6],
  ['Duel of the dialogues', 'The owner picks who may launch.', 2, { ...pk, challengeType: 0 }],
  ['We sing', 'Old songs and new ones. 会唱就行！', 4],
  ['HSK 3 together', 'Ten words a day. Today: the kitchen.', 7],
  ['一起读书', '这个星期读《小王子》。', 3],
  ['Tone trainers', 'mā má mǎ mà. Again!', 2, pk],
  ['Train travellers', 'Tickets, platforms, seats: we practise before we go.', 1],
  ['Parents who learn', 'When the children sleep, we speak.', 4],
  ['Movie night', 'Subtitles off. Afterwards we tell each other what we have understood.', 8],
  ['下棋', '边下棋边聊天。', 1],
  ['Quick answers', 'Three seconds to think.', 2, pk],
  ['Letters from Chengdu', 'Yun tells what she sees from her window.', 3],
  ['Doctors and nurses', 'Where does it hurt? 哪儿疼？', 2],
  ['Small talk', 'The weather, mostly.', 1],
  ['四川话', '不会说也可以来听。', 5],
  ['Market day', 'Haggle until it is half the price.', 3, pk],
  ['Tongue twisters', '四是四，十是十。', 4],
  ['Business breakfast', 'Names, numbers, appointments.', 2],
  ['Good night', 'One story before we sleep.', 6],
];
const NAMES =
  'Lena Noor Jun Ada Marta Pavel Yara Ben Ines Otto Rosa Kai Elif Hugo Anna Luca Vera Max Ida Finn'.split(
    ' ',
  );
/** Nobody is in these, not even the owner. */
const CLOSED = ['Jun 的小屋', 'Early birds'];
const EXCLUDES_STUDENT = 'No visitors today';
/** Whom the second student keeps out: more than one page of them. */
const EXCLUDED = 12;

const describeGuest = (person: Parameters<typeof describePerson>[0]): Guest => {
  const { id: uid, fullName: name, icon } = describePerson(person);
  return { uid, name, icon };
};

/** Somebody of the school. */
export const guestOf = (school: School, id: string) => {
  const person = school.findPerson(id);
  if (!person) throw new Error(`There is nobody called "${id}".`);
  return describeGuest(person);
};

/** The rooms before anybody opens the app. */
export const firstRooms = (school: School): RoomRecord[] => {
  const known = (id: string) => guestOf(school, id);
  return ROOMS.map(([name, notice, count, { ownerId, ...more } = {}], row) => {
    const roomNo = 1001 + 7 * row;
    const stranger = (place: number) => {
      const firstName = NAMES[(row * 3 + place) % NAMES.length] ?? '';
      return describeGuest({ id: `${firstName.toLowerCase()}-${roomNo}`, firstName, lastName: '' });
    };
    const owner = row === 0 ? known('lin') : ownerId ? known(ownerId) : stranger(0);
    const guests = Array.from({ length: count }, (_, place) => stranger(place + 1));
    return {
      roomId: row + 1,
      roomNo,
      name,
      notice,
      roomType: ROOM_TYPE.talk,
      challengeType: 0,
      owner,
      password: '',
      followers: row === 0 ? ['student'] : [],
      followCount: 238 >> (row % 8),
      blacklist:
        name === EXCLUDES_STUDENT
          ? [known('student')]
          : Array.from({ length: ownerId ? EXCLUDED : 0 }, (_, place) => stranger(place)),
      guests: CLOSED.includes(name) ? [] : [owner, ...guests],
      ...more,
    };
  });
};
