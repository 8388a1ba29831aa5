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

/** How long somebody who leaves waits for the service to hear of it. */
const PATIENCE = 5_000;

/** Tells whether there was a subscription to end, once the service has heard of it or has had its time. */
export const endPushSubscription = (): Promise<boolean> =>
  new Promise((resolve) => {
    let wasSubscribed = false;
    const end = (outcome: unknown) => {
      Logger.log(outcome);
      resolve(true);
    };
    NotificationHelper.unsubscribe((...device) => {
      wasSubscribed = true;
      setTimeout(resolve, PATIENCE, true);
      AppSubscriptionApi.unregisterAppSubscription(...device, end, end);
    });
    if (!wasSubscribed) resolve(false);
  });
