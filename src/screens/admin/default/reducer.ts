import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { SessionActions } from '#/store/session/actions';
import { AppScreenViewApi } from '../AppScreenViewApi';

const { logoutSuperAdmin } = SessionActions;

export const adminDefault = defineScreen(
  NamespaceRegistry.screens.admin.default,
  {},
  { steps: { loadScreenView: { call: AppScreenViewApi.loadScreenView } }, actions: { logoutSuperAdmin } },
);
