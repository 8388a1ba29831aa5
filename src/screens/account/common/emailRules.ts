import type { Rule } from './checkForm';

/** What the forms for an existing identity ask of its address. */
export const emailRules: Rule<string | undefined>[] = [
  ['emailIsRequired', (email) => !email],
  ['inputInvalidEmail', (email) => !email?.includes('@')],
  ['invalidEmailLength', (email = '') => email.length > 50],
];
