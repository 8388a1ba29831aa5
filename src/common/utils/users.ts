import { USER_GUEST } from '#/common/Constants';

type UserId = string | null | undefined;

export function isGuest(userId: UserId): boolean {
  return userId === USER_GUEST;
}

export function isLoggedIn(userId: UserId): boolean {
  return Boolean(userId) && !isGuest(userId);
}

/** The one or two initials that stand for a missing photo. */
export function getAvatarStr(name: string | null | undefined): string {
  const [first = '', second = ''] = (name ?? '').trim().split(' ');
  const initials = [first, second].map((part) => [...part][0] ?? '');
  return initials.join('').toUpperCase();
}

const isChinese = (name: string) => /^\p{Script=Han}+$/u.test(name);

/** The names as people write them: in Chinese the family's comes first, and nothing stands between the two. */
export function getFullName({ firstName, lastName }: { firstName?: string; lastName?: string }): string {
  const names = [firstName, lastName].filter((name) => !!name) as string[];
  return names.every(isChinese) ? names.reverse().join('') : names.join(' ');
}
