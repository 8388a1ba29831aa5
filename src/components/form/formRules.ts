import { PASSWORD_REGEX } from '#/common/Constants';

/**
 * A rule of a form: the key of the text that tells how it is broken, when it is, and the field below which that is said;
 * without one it is a message.
 */
export type Rule<Form> = readonly [text: string, isBroken: (form: Form) => boolean, field?: string];
/** For a field, which doesn't know what else its form holds. */
// biome-ignore lint/suspicious/noExplicitAny: the form does
export type FieldRules = readonly Rule<any>[];

/** For a form of its own kind: shows the text of the first broken rule its way, and tells whether there was none. */
export function checkForm<Form>(
  form: Form,
  rules: readonly Rule<Form>[],
  show: (text: string) => void,
): boolean {
  const broken = rules.find(([, isBroken]) => isBroken(form));
  if (broken) show(broken[0]);
  return !broken;
}

export const isNoEmail = (email?: string) => !email?.includes('@');
export const isWeakPassword = (password: string) => !PASSWORD_REGEX.test(password) || password.length > 14;

/** What the forms for an existing identity ask of its address. */
export const emailRules: Rule<{ email?: string }>[] = [
  ['emailIsRequired', ({ email }) => !email],
  ['inputInvalidEmail', ({ email }) => isNoEmail(email)],
  ['invalidEmailLength', ({ email = '' }) => email.length > 50],
];
