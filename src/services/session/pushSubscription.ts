import { Logger } from '#/common/Logger';
import { AppSubscriptionApi } from '#/services/notification/AppSubscriptionApi';
import { NotificationHelper } from '#/services/notification/NotificationHelper';
import { SessionHelper } from '#/store/session/SessionHelper';

/** Subscribes the device to the signed-in user's notices, once the screens have had their turn. */
export function schedulePushSubscription() {
  setTimeout(() => {
    // The user may have left again, or given way to the administrator.
    if (!SessionHelper.get('userId') || SessionHelper.get('superAdmin')) return;
    NotificationHelper.subscribe((...device) =>
      AppSubscriptionApi.registerAppSubscription(...device, Logger.log, Logger.log),
    );
  }, 100);
}

/** Tells whether there was a subscription to end. */
export function endPushSubscription(): boolean {
  let wasSubscribed = false;
  NotificationHelper.unsubscribe((...device) => {
    wasSubscribed = true;
    AppSubscriptionApi.unregisterAppSubscription(...device, Logger.log, Logger.log);
  });
  return wasSubscribed;
}
