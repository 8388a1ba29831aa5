import { isNoEmail, type Rule } from './checkForm';

/** What the forms for an existing identity ask of its address. */
export const emailRules: Rule<string | undefined>[] = [
  ['emailIsRequired', (email) => !email],
  ['inputInvalidEmail', isNoEmail],
  ['invalidEmailLength', (email = '') => email.length > 50],
];
