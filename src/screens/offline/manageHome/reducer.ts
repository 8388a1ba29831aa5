import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { OfflineStorageActions } from '#/services/homework/store/actions';
import { defineScreen } from '#/store/defineScreen';

export const offlineHub = defineScreen(
  NamespaceRegistry.screens.offline.offlineManageHome,
  {},
  { actions: { clearOfflineData: OfflineStorageActions.clearData } },
);
