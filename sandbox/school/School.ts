import { createHash } from 'node:crypto';

import { CLASSES, CONTACTS, PEOPLE, type Person, type SchoolClass } from './people';
import type { StudyPlan } from './plans';

/** As the app makes it before a password leaves the device. */
const digest = (text: string) => createHash('sha256').update(text).digest('hex');

/** How the student likes to record; each is 0 or 1. */
const RECORD_SETTING = { showPinYin: 1, showTranslate: 0, playExample: 0, continuousPlay: 0 };

export type Account = Omit<Person, 'password'> & {
  passwordDigest: string;
  social: string[];
  /** The address of the picture; without one the initials stand for the person. */
  photo: string;
  reportEmails: string;
  birthdate: string;
  gender: unknown;
  role: unknown;
  recordSetting: Record<string, unknown>;
  studyPlans: StudyPlan[];
};

type NewAccount = Partial<Account> & Pick<Account, 'id' | 'email' | 'firstName'>;

/** The people of the school, whom every subject knows. */
export class School {
  accounts: Account[] = [];
  classes: SchoolClass[] = structuredClone(CLASSES);

  constructor() {
    for (const { password, ...person } of PEOPLE)
      this.addAccount({ ...person, passwordDigest: digest(password) });
  }

  addAccount(account: NewAccount): Account {
    const added: Account = {
      lastName: '',
      phone: '',
      language: 'en',
      passwordDigest: '',
      social: [],
      photo: '',
      reportEmails: '',
      birthdate: '1900-01-01',
      gender: 0,
      role: 0,
      recordSetting: { ...RECORD_SETTING },
      studyPlans: [],
      ...account,
    };
    this.accounts.push(added);
    return added;
  }

  accountByEmail(email: string) {
    return this.accounts.find((account) => account.email !== '' && account.email === email.toLowerCase());
  }

  /** Everybody who can be written to. */
  get people() {
    const accounts = this.accounts.map((account) => ({
      ...account,
      role: account.isAdministrator ? 'Office' : 'Student',
    }));
    return [...accounts, ...CONTACTS.map((contact) => ({ ...contact, photo: '' }))];
  }

  findPerson(id: string) {
    return this.people.find((person) => person.id === id);
  }

  findClass(id: string) {
    const found = this.classes.find((schoolClass) => schoolClass.id === id);
    if (!found) throw new Error(`There is no class "${id}".`);
    return found;
  }
}

type Named = Pick<Account, 'id' | 'firstName' | 'lastName'> & { photo?: string };

export const fullNameOf = ({ firstName, lastName }: Pick<Named, 'firstName' | 'lastName'>) =>
  `${firstName} ${lastName}`.trim();

const COLORS = ['#7c6bb0', '#5685c4', '#4a8f7b', '#c26e5a', '#a98436', '#6f87a0'];

/** Whoever has no photo shows the initials, on a colour that stays the same. */
const iconOf = ({ id, firstName, photo = '' }: Named) => ({
  isUseAvatar: photo === '',
  avatarBackgroundColor:
    COLORS[[...id].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % COLORS.length],
  avatarName: firstName
    .replace(/(\S)\S*\s*/g, '$1')
    .slice(0, 2)
    .toUpperCase(),
  photo,
});

/** The person as others see them. */
export const describePerson = (person: Named) => ({
  id: person.id,
  fullName: fullNameOf(person),
  icon: iconOf(person),
});

/** The person as every sign-in and list of accounts names them. */
export const describeAccount = (account: Account) => {
  const { email, firstName, lastName, phone, language } = account;
  return { ...describePerson(account), email, firstName, lastName, phone, language };
};
