import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { logoutAsync } from '#/services/session/logout';
import { defineScreen } from '#/store/defineScreen';

export const dashboard = defineScreen(
  NamespaceRegistry.screens.admin.dashboard,
  {},
  { actions: { logoutAsync } },
);
