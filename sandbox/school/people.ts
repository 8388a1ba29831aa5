export type Person = {
  id: string;
  email: string;
  /** Only its digest reaches the service. */
  password: string;
  firstName: string;
  lastName: string;
  phone: string;
  language: 'en' | 'zh';
  isAdministrator?: boolean;
  /** The addresses that get the student's reports, joined by ";". */
  reportEmails?: string;
  /** The social accounts that sign in as this person: the platform and what its kit hands over. */
  social?: string[];
};

/**
 * The accounts to sign in with. In a browser the WeChat button signs in as the first student and the Google
 * button as the second; the Facebook account has no address yet and asks for one.
 */
export const PEOPLE: Person[] = [
  {
    id: 'student',
    email: 'student@tovira.test',
    password: 'student1',
    firstName: 'Mia',
    lastName: 'Berg',
    phone: '555 0101',
    reportEmails: 'clara.berg@tovira.test;grandpa@tovira.test',
    language: 'en',
    social: ['wechat wechat-code'],
  },
  {
    id: 'student2',
    email: 'student2@tovira.test',
    password: 'student2',
    firstName: 'Jun',
    lastName: 'Tan',
    phone: '555 0102',
    language: 'zh',
    social: ['google google-token'],
  },
  {
    id: 'admin',
    email: 'admin@tovira.test',
    password: 'admin123',
    firstName: 'Ada',
    lastName: 'Holm',
    phone: '555 0100',
    language: 'en',
    isAdministrator: true,
  },
];

/** Somebody of the school who can be written to, but has no account to sign in with. */
export type Contact = { id: string; firstName: string; lastName: string; role: 'Teacher' | 'Student' };

const lin: Contact = { id: 'lin', firstName: 'Lin', lastName: 'Yue', role: 'Teacher' };
const tom: Contact = { id: 'tom', firstName: 'Tom', lastName: 'Okafor', role: 'Teacher' };
const readers: Contact[] = [
  ['Nora', 'Lind'],
  ['Emil', 'Hansen'],
  ['Sofia', 'Rossi'],
  ['Liam', 'Byrne'],
  ['Aiko', 'Mori'],
  ['Pablo', 'Vega'],
  ['Hana', 'Novak'],
  ['Omar', 'Aziz'],
  ['Clara', 'Weiss'],
  ['Ivo', 'Petrov'],
  ['Lucie', 'Martin'],
  ['Sam', 'Reed'],
].map(([firstName = '', lastName = '']) => ({
  id: firstName.toLowerCase(),
  firstName,
  lastName,
  role: 'Student',
}));
export const CONTACTS = [lin, tom, ...readers];

export type SchoolClass = {
  id: string;
  name: string;
  teacher: Contact;
  /** The ids of those with an account. */
  students: string[];
  /** Those without one. */
  others?: Contact[];
  /** The homework it has been given, the latest last. */
  homework: Given[];
};

/** A homework that a teacher gives, with the days that are left for it. */
export type Given = {
  id: string;
  days: number;
  /** It is behind everybody. */
  isDone?: boolean;
  /** How many of its exercises went wrong: the first to which `answers.ts` has a wrong answer. */
  wrong?: number;
  /** One of those by which the class revised a past term. */
  revision?: number;
};

const revised = ['firstwords', 'market', 'sentences', 'listening'];
const revisions = Array.from({ length: 18 }, (_, index): Given => {
  const id = revised[index % revised.length] ?? '';
  return { id, days: 7 * (index - 19), isDone: true, wrong: index % 3 === 0 ? 1 : 0, revision: index + 1 };
});

export const CLASSES: SchoolClass[] = [
  {
    id: 'beginners',
    name: 'Beginners',
    teacher: lin,
    students: ['student', 'student2'],
    homework: [
      { id: 'sentences', days: 1 },
      { id: 'firstwords', days: 2 },
      { id: 'market', days: 5 },
      ...revisions,
      { id: 'listening', days: -7, isDone: true, wrong: 1 },
      { id: 'weekend', days: -4, isDone: true },
    ],
  },
  {
    id: 'readers',
    name: 'Reading circle',
    teacher: tom,
    students: ['student'],
    others: readers,
    homework: [{ id: 'family', days: -1 }],
  },
];
