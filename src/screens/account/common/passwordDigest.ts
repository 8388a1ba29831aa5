import { sha256 } from '#/platform/digests';

/** What the service gets in place of a password; nothing for an empty one. */
export const passwordDigest = (password: string | null | undefined) => (password ? sha256(password) : '');
