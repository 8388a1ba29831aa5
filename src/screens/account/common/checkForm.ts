import { toastHost } from '#/components/ui/ToastHost';

/** A rule of a form: the key of the text that tells how it is broken, and when it is. */
export type Rule<Form> = [text: string, isBroken: (form: Form) => boolean];

/**
 * Shows the text of the first broken rule, the way the form wants it shown, and tells whether there was none. Then the
 * form goes out, and what was said of the attempt before doesn't hold any more.
 */
export function checkForm<Form>(
  form: Form,
  rules: readonly Rule<Form>[],
  show: (text: string) => void,
): boolean {
  const broken = rules.find(([, isBroken]) => isBroken(form));
  if (broken) show(broken[0]);
  else toastHost.hide();
  return !broken;
}

type Value = string | null | undefined;

// What the forms have in common.
export const isNoEmail = (email: Value) => !email?.includes('@');
export const isWeakPassword = (password: Value) => !/^(?=.*[A-Za-z])(?=.*\d).{8,14}$/s.test(password ?? '');
export const withoutSpaces = (text: string) => text.replace(/\s/g, '');
