import type { UnknownAction } from 'redux';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { getAvatarStr } from '#/common/utils/users';
import type { UserIcon } from '#/components/ui/Avatar';
import { type DoneOf, step } from '#/store/step';

/** The signed-in user's account as the service describes it. */
export type UserDetail = {
  firstName: string;
  lastName?: string;
  fullName?: string;
  /** None as long as only accounts of other services lead here. */
  email?: string;
  icon?: UserIcon | null;
  /** The addresses that get reports, joined by ";". */
  reportEmails?: string;
  birthdate?: string;
  gender?: unknown;
  role?: unknown;
  isWechatLinked?: boolean;
  isFacebookLinked?: boolean;
  isGoogleLinked?: boolean;
};

const { profileSetting, linkEmail } = NamespaceRegistry.screens.me;

/** Changes of the account that other slices follow. Two of them are known by names without a dot. */
export const accountSteps = {
  changeName: step<unknown, { firstName: string; lastName?: string }>(`${profileSetting}changeName`, [
    'firstName',
    'lastName',
  ]),
  changeMemberPhoto: step<unknown, { newPhoto: string }>(`${profileSetting}changeMemberPhoto`, ['newPhoto']),
  linkEmail: step<unknown, { email: string }>(`${linkEmail}.linkEmail`, ['email']),
};
const { changeName, changeMemberPhoto, linkEmail: changeEmail } = accountSteps;

type Named = Pick<UserDetail, 'firstName' | 'lastName' | 'icon'>;

/** A last name that isn't given stays as it was. */
export const withName = <User extends Named>(
  user: User,
  { firstName, lastName = user.lastName }: { firstName: string; lastName?: string },
): User => ({
  ...user,
  firstName,
  lastName,
  icon: user.icon && { ...user.icon, avatarName: getAvatarStr(firstName) },
});

export const withPhoto = <User extends Named>(user: User, photo: string): User => ({
  ...user,
  icon: { ...user.icon, isUseAvatar: false, photo },
});

type Shown = { user: UserDetail | null };
const change = ({ user }: Shown, changed: (user: UserDetail) => UserDetail) => ({
  user: user && changed(user),
});

/** For the `hears` of a slice that shows the signed-in `user`: it follows what the account settings change. */
export const userChanges = {
  [changeName.SUCCESS]: (state: Shown, name: DoneOf<typeof changeName>) =>
    change(state, (user) => withName(user, name)),
  [changeMemberPhoto.SUCCESS]: (state: Shown, { newPhoto }: DoneOf<typeof changeMemberPhoto>) =>
    change(state, (user) => withPhoto(user, newPhoto)),
  [changeEmail.SUCCESS]: (state: Shown, { email }: DoneOf<typeof changeEmail>) =>
    change(state, (user) => ({ ...user, email })),
};

/** A record of the signed-in user as this action changes it; nothing if it changes none. */
export function findUserChange<User extends object>(user: User, action: UnknownAction): User | undefined {
  const changes: Record<string, (state: Shown, action: never) => Shown> = userChanges;
  const changed = changes[action.type]?.({ user: user as unknown as UserDetail }, action as never);
  return changed?.user as User | undefined;
}
