import { PASSWORD_REGEX } from '#/common/Constants';

/**
 * A rule of a form: the key of the text that tells how it is broken, when it is, and the field below which that is said;
 * without one it is a message. `Text` are the keys of the screen's table: `TextKey<'screens.me.resetPassword'>`.
 */
export type Rule<Form, Text extends string> = readonly [
  text: Text,
  isBroken: (form: Form) => boolean,
  field?: string,
];
/** For a field, which doesn't know what else its form holds. */
// biome-ignore lint/suspicious/noExplicitAny: the form does
export type FieldRules = readonly Rule<any, any>[];

/** For a form of its own kind: shows the text of the first broken rule its way, and tells whether there was none. */
export function checkForm<Form, Text extends string>(
  form: Form,
  rules: readonly Rule<Form, Text>[],
  show: (text: Text) => void,
): boolean {
  const broken = rules.find(([, isBroken]) => isBroken(form));
  if (broken) show(broken[0]);
  return !broken;
}

export const isNoEmail = (email?: string) => !email?.includes('@');
export const isWeakPassword = (password: string) => !PASSWORD_REGEX.test(password) || password.length > 14;

/** What the forms for an existing identity ask of its address. */
export const emailRules = [
  ['emailIsRequired', ({ email }) => !email],
  ['inputInvalidEmail', ({ email }) => isNoEmail(email)],
  ['invalidEmailLength', ({ email = '' }) => email.length > 50],
] as const satisfies Rule<{ email?: string }, string>[];
