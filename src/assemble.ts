import { DocumentSaver } from '#/common/DocumentSaver';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { createExecutor } from '#/services/homework/queue/executors';
import { offlineStorageMiddleware } from '#/services/homework/store/offlineStorageMiddleware';
import { reducer as offlineStorage } from '#/services/homework/store/reducer';
import { sessionMiddleware } from '#/services/session/sessionMiddleware';
import { ScreenConfigMiddleware } from '#/services/user/ScreenConfigMiddleware';
import { StoreManager } from '#/store/StoreManager';
import { t } from '#/translations';

// Puts together what doesn't know each other: the store and the services, the queues and those who do their work.
// The app, and a test of more than one of them, loads this before it asks for the store.

StoreManager.equip({
  slices: { offlineStorage },
  middlewares: [ScreenConfigMiddleware, sessionMiddleware, offlineStorageMiddleware],
});
BackgroundService.processSingleTaskByType = createExecutor;
DocumentSaver.tellFull = () =>
  ToastHelper.danger({ text: t('shared.errors:NOTHING_KEPT'), duration: 15_000 });
