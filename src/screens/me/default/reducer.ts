import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type UserDetail, userChanges } from '#/services/user/account';
import { UserSettingApi } from '#/services/user/UserSettingApi';
import { defineScreen } from '#/store/defineScreen';
import { SessionActions } from '#/store/session/actions';

const { switchBackToSuperAdmin } = SessionActions;

const load = {
  call: UserSettingApi.loadScreenView,
  success: (_: unknown, { userDetail: user }: { userDetail: UserDetail }) => ({ user }),
};

export const meDefault = defineScreen(
  NamespaceRegistry.screens.me.default,
  { user: null as UserDetail | null },
  {
    steps: { loadScreenView: load, refreshScreen: load },
    hears: userChanges,
    actions: { switchBackToSuperAdmin },
  },
);
