import { randomUUID } from 'node:crypto';

import { type Account, describeAccount } from './school/School';
import {
  type Call,
  Refusal,
  type Route,
  type Routes,
  record,
  type Subject,
  text,
  type UserCall,
} from './service';

const MISSING_EMAIL = -3;
const ACCOUNT_NOT_EXIST = 100;
export const WRONG_PASSWORD = 101;
const SOCIAL_REFUSED = 102;
export const EXIST_ACCOUNT = 103;
export const WRONG_INPUT = 105;

const signIn = ({ tokens }: Call, account: Account) => ({
  user: describeAccount(account),
  authorization: tokens.issue(account.id),
});

export const emailOf = ({ fields }: Call) => {
  const email = text(fields.email).toLowerCase();
  if (!/^\S+@\S+$/.test(email)) throw new Refusal(WRONG_INPUT, 'The email address is not valid.');
  return email;
};

/** Passwords come as digests; anything else is a mistake of the app. */
export const checkPassword = (password: unknown, confirmPassword: unknown) => {
  if (!/^[0-9a-f]{64}$/.test(text(password)) || password !== confirmPassword)
    throw new Refusal(WRONG_INPUT, 'The password is not valid.');
  return text(password);
};
const passwordOf = ({ fields }: Call) => checkPassword(fields.password, fields.confirmPassword);

/** How the service numbers the platforms. */
export const PLATFORMS = ['wechat', 'facebook', 'google'];

const socialId = (userScope: unknown) => {
  const { platform, openId } = record(userScope);
  const name = PLATFORMS[Number(platform)];
  if (!name || !openId) throw new Refusal(SOCIAL_REFUSED, 'There is no social account to link.');
  return `${name} ${openId}`;
};

const signInSocially = (platform: string, tokenField: string): Route => ({
  isOpen: true,
  answer: (call) => {
    const openId = text(call.fields[tokenField]);
    if (openId === '' || openId === 'refused') throw new Refusal(SOCIAL_REFUSED, 'The sign-in was refused.');
    const account = call.school.accounts.find(({ social }) => social.includes(`${platform} ${openId}`));
    if (account) return signIn(call, account);
    const userScope = { platform: PLATFORMS.indexOf(platform), openId };
    throw new Refusal(MISSING_EMAIL, 'The account has no email address yet.', userScope);
  },
});

const onlyAdministrators = ({ account }: UserCall) => {
  if (!account.isAdministrator) throw new Refusal(WRONG_INPUT, 'Only administrators may do this.');
};

/** Every way into the app, and what an administrator may do. */
export const accounts = (({ mails }) => {
  /** What a social account and a mail address are joined with. */
  const readLink = (call: Call) => {
    const { userScope, code } = call.fields;
    const email = emailOf(call);
    const social = socialId(userScope);
    return { userScope, code, email, social, spendCode: mails.checkCode(email, code) };
  };

  const routes: Routes = {
    '/account/login': {
      isOpen: true,
      answer: (call) => {
        const account = call.school.accountByEmail(text(call.fields.email));
        if (!account?.passwordDigest || account.passwordDigest !== call.fields.password)
          throw new Refusal(WRONG_PASSWORD, 'The email address or the password is wrong.');
        return signIn(call, account);
      },
    },
    '/account/wxlogin': signInSocially('wechat', 'code'),
    '/account/fblogin': signInSocially('facebook', 'accesstoken'),
    '/account/googlelogin': signInSocially('google', 'idtoken'),

    '/account/sendverifycode': {
      isOpen: true,
      answer: (call) => {
        const email = emailOf(call);
        if (!call.fields.ignoreExistingAccount && call.school.accountByEmail(email))
          throw new Refusal(EXIST_ACCOUNT, 'The email address has an account.');
        mails.sendCode(email);
      },
    },
    '/account/register': {
      isOpen: true,
      answer: (call) => {
        const { firstName, lastName, verificationCode, reportEmails, photoServerPath } = call.fields;
        const email = emailOf(call);
        const passwordDigest = passwordOf(call);
        const spendCode = mails.checkCode(email, verificationCode);
        if (call.school.accountByEmail(email))
          throw new Refusal(EXIST_ACCOUNT, 'The email address has an account.');
        spendCode();
        const account = call.school.addAccount({
          id: randomUUID(),
          email,
          passwordDigest,
          firstName: text(firstName),
          lastName: text(lastName),
          reportEmails: text(reportEmails),
          photo: text(photoServerPath),
        });
        return signIn(call, account);
      },
    },
    '/account/bindemail': {
      isOpen: true,
      answer: (call) => {
        const { userScope, code, email, social, spendCode } = readLink(call);
        // The code stays good: it also serves to link the account that is there.
        if (call.school.accountByEmail(email))
          throw new Refusal(EXIST_ACCOUNT, 'The email address has an account.', { code, email, userScope });
        spendCode();
        const firstName = email.replace(/@.*/, '');
        return signIn(call, call.school.addAccount({ id: randomUUID(), email, firstName, social: [social] }));
      },
    },
    '/account/linkexistaccount': {
      isOpen: true,
      answer: (call) => {
        const { email, social, spendCode } = readLink(call);
        const account = call.school.accountByEmail(email);
        if (!account) throw new Refusal(ACCOUNT_NOT_EXIST, 'The email address has no account.');
        spendCode();
        account.social = [...account.social, social];
        return signIn(call, account);
      },
    },

    '/account/forgetpassword/getverifycode': {
      isOpen: true,
      answer: (call) => {
        const email = emailOf(call);
        if (!call.school.accountByEmail(email))
          throw new Refusal(ACCOUNT_NOT_EXIST, 'The email address has no account.');
        mails.sendCode(email);
      },
    },
    '/account/resetpassword': {
      isOpen: true,
      answer: (call) => {
        const email = emailOf(call);
        const passwordDigest = passwordOf(call);
        const spendCode = mails.checkCode(email, call.fields.verificationCode);
        const account = call.school.accountByEmail(email);
        if (!account) throw new Refusal(ACCOUNT_NOT_EXIST, 'The email address has no account.');
        spendCode();
        account.passwordDigest = passwordDigest;
      },
    },

    '/mobile/admin/getusers': {
      answer: (call) => {
        onlyAdministrators(call);
        const part = text(call.fields.email).trim().toLowerCase();
        return call.school.accounts.filter(({ email }) => email.includes(part)).map(describeAccount);
      },
    },
    '/mobile/admin/loginuser': {
      answer: (call) => {
        onlyAdministrators(call);
        const account = call.school.accounts.find(({ id }) => id === call.fields.id);
        if (!account) throw new Refusal(ACCOUNT_NOT_EXIST, 'The user does not exist.');
        return signIn(call, account);
      },
    },
  };

  const controls = {
    /** The codes that were mailed, oldest first. */
    mails: () => mails.sent,
  };
  return { routes, controls };
}) satisfies Subject;
