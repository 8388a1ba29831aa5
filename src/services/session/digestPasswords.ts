import { sha256 } from '#/platform/digests';

/** What the service gets in place of a password; nothing for an empty one. */
export const passwordDigest = (password?: string) => (password ? sha256(password) : '');

export const digestPasswords = <Form extends { password: string; confirmPassword?: string }>(form: Form) => ({
  ...form,
  password: passwordDigest(form.password),
  confirmPassword: passwordDigest(form.confirmPassword),
});
