import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { AdminUserService } from '../AdminUserService';

export const manageUsers = defineScreen(
  NamespaceRegistry.screens.admin.manageUsers,
  {},
  { steps: { searchUsers: { call: AdminUserService.searchUsers, latest: true } } },
);
