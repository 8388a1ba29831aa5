import { checkPassword, EXIST_ACCOUNT, emailOf, PLATFORMS, WRONG_INPUT, WRONG_PASSWORD } from './accounts';
import { NOTICE } from './push';
import type { SchoolClass } from './school/people';
import { type Account, describeAccount, fullNameOf } from './school/School';
import { Refusal, type Route, type Routes, record, type Subject, text, type UserCall } from './service';

const isOf = (platform: string) => (social: string) => social.startsWith(`${platform} `);

const describeDetails = (account: Account) => ({
  ...describeAccount(account),
  reportEmails: account.reportEmails,
  birthdate: account.birthdate,
  gender: account.gender,
  role: account.role,
  isWechatLinked: account.social.some(isOf('wechat')),
  isFacebookLinked: account.social.some(isOf('facebook')),
  isGoogleLinked: account.social.some(isOf('google')),
});

export const describeClass = ({ id, name, teacher, students, others = [] }: SchoolClass) => ({
  id,
  name,
  teacherName: fullNameOf(teacher),
  numOfStudents: students.length + others.length,
});

/** A face of its own for each place in the class. */
const drawFace = (place: number) => {
  const [skin, hair] = [`hsl(${20 + place * 2} 60% ${85 - place * 3}%)`, `hsl(${place * 47} 35% 32%)`];
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 44 44"><rect width="44" height="44" fill="hsl(${
    place * 83
  } 45% 75%)"/><path d="M10 26a12 13 0 0 1 24 0z" fill="${hair}"/><circle cx="22" cy="25" r="9" fill="${skin}"/><path d="M6 44a16 9 0 0 1 32 0z" fill="${hair}"/></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
};

/** Sets fields of the account, as the call names them. */
const change = (read: (call: UserCall) => Partial<Account>): Route => ({
  answer: (call) => void Object.assign(call.account, read(call)),
});

/** A social account belongs to one person at a time. */
const link = (platform: string, proof: string): Route => ({
  answer: ({ account, school, fields }) => {
    const social = `${platform} ${text(fields[proof])}`;
    if (school.accounts.some((other) => other !== account && other.social.includes(social)))
      throw new Refusal(EXIST_ACCOUNT, 'The account belongs to somebody else.');
    account.social = [...account.social.filter((each) => !isOf(platform)(each)), social];
  },
});
const unlink = (platform: string): Route => ({
  answer: ({ account }) => {
    account.social = account.social.filter((each) => !isOf(platform)(each));
  },
});

/** What students see and change of their own account, and their classes. */
export const profile = (({ school, push }) => {
  const routes: Routes = {
    '/default/load': { answer: () => null },
    '/mobile/me/usersetting/load': {
      isCached: true,
      answer: ({ account }) => ({ userDetail: describeDetails(account) }),
    },
    '/mobile/me/usersetting/changename': {
      answer: ({ account, fields }) => {
        const firstName = text(fields.firstName);
        if (!firstName.trim()) throw new Refusal(WRONG_INPUT, 'The name is empty.');
        Object.assign(account, { firstName, lastName: text(fields.lastName ?? account.lastName) });
      },
    },
    '/mobile/me/usersetting/changegender': change(({ fields }) => ({ gender: fields.gender })),
    '/mobile/me/usersetting/changerole': change(({ fields }) => ({ role: fields.profileType })),
    '/mobile/me/usersetting/changebirthday': change(({ fields }) => ({ birthdate: text(fields.birthDate) })),
    '/mobile/me/usersetting/changephoto': {
      answer: ({ account, fields, uploads }) => {
        const photo = text(fields.photoUrl);
        if (!uploads.has(photo.slice(1))) throw new Refusal(WRONG_INPUT, 'There is no such photo.');
        account.photo = photo;
      },
    },
    '/mobile/me/usersetting/changeemail': {
      answer: (call) => {
        const email = emailOf(call);
        const spendCode = call.mails.checkCode(email, call.fields.code);
        if (school.accountByEmail(email))
          throw new Refusal(EXIST_ACCOUNT, 'The email address has an account.');
        spendCode();
        call.account.email = email;
      },
    },
    '/mobile/me/usersetting/changepassword': {
      answer: ({ account, fields }) => {
        if (text(fields.oldPassword) !== account.passwordDigest)
          throw new Refusal(WRONG_PASSWORD, 'The old password is wrong.');
        account.passwordDigest = checkPassword(fields.newPassword, fields.confirmPassword);
      },
    },
    // One screen sends them with ";" between them, the other one a line.
    '/mobile/me/editreportmail/savereportmail': change(({ fields }) => ({
      reportEmails: text(record(fields.saveVO).email)
        .split(/[;\s]+/)
        .filter(Boolean)
        .join(';'),
    })),
    '/account/linkwechat': link('wechat', 'code'),
    '/account/linkfacebook': link('facebook', 'accessToken'),
    '/account/linkgoogle': link('google', 'token'),
    ...Object.fromEntries(PLATFORMS.map((platform) => [`/account/unlink${platform}`, unlink(platform)])),

    '/mobile/me/class/list': {
      answer: ({ account }) => ({
        classes: school.classes.filter(({ students }) => students.includes(account.id)).map(describeClass),
      }),
    },
    '/mobile/network/default/loadscreenview': {
      answer: ({ fields }) => {
        const { students, others = [] } = school.findClass(text(fields.classId));
        const members = [...school.accounts.filter(({ id }) => students.includes(id)), ...others];
        return {
          networkDefault: {
            students: members.map(({ firstName }, i) => ({
              englishName: firstName,
              photo: i === 3 ? '' : drawFace(i),
            })),
          },
        };
      },
    },
    '/mobile/me/feedbacksuggestion/savefeedbacksuggestion': {
      answer: ({ fields }) => {
        const { title, content } = record(fields.saveVO);
        if (!text(title).trim() || !text(content).trim())
          throw new Refusal(WRONG_INPUT, 'The feedback says nothing.');
      },
    },
  };

  const controls = {
    /** Puts a student into a class and tells the student's devices. */
    joinClass(userId: string, classId: string) {
      const joined = school.findClass(classId);
      if (!joined.students.includes(userId)) joined.students.push(userId);
      push.notify(userId, NOTICE.newClass, describeClass(joined));
    },
  };
  return { routes, controls };
}) satisfies Subject;
