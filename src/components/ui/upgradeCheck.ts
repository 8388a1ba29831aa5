import { convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import { system } from '#/platform/system';
import { CommonUpgradeModal } from './CommonUpgradeModal';

type Announced = { latestVersion: string; downloadLink: string };

/**
 * Offers a newer version of the app, once whatever is happening now has settled. Takes the service's `latestApps` as
 * it comes in an answer and as it stands among the settings.
 */
export function upgradeCheck(latestApps: unknown) {
  setTimeout(() => {
    const apps = convertSnakeCaseKeysToCamelCase<Partial<Record<string, Announced>>>(latestApps);
    const app = apps?.[system.os === 'ios' ? 'iosApp' : 'androidApp'];
    if (app) CommonUpgradeModal.checkIfNeedUpgrade(app.latestVersion, app.downloadLink);
  }, 200);
}
