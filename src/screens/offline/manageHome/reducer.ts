import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { clearDevice } from '#/services/homework/clearDevice';
import { defineScreen } from '#/store/defineScreen';

export const offlineHub = defineScreen(
  NamespaceRegistry.screens.offline.offlineManageHome,
  {},
  { actions: { clearDevice } },
);
