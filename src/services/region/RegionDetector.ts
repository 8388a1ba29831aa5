import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { within } from '#/common/utils/within';
import { locale } from '#/platform/locale';
import { ApiClient } from '#/services/apiClient/ApiClient';

const MAX_AGE = 300 * 60_000;
/** A service that is blocked may never answer, and there are others to ask. */
const PATIENCE = 15_000;
/** Where each of the outside services writes the country's name. */
const COUNTRY_FIELDS = ['country_name', 'country', 'country_name'];

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** Asks services outside the school's own, then the device's settings. It always finds an answer. */
export async function detectIsChina(): Promise<boolean> {
  for (const [index, address] of AppConfig.REGION_SERVICES.entries())
    try {
      const answer = (await (await within(PATIENCE, fetch(address))).json()) as Record<string, unknown>;
      const country = answer[COUNTRY_FIELDS[index] ?? 'country'];
      if (isText(country)) return country.toLowerCase() === 'china';
    } catch (error) {
      Logger.log(error);
    }
  try {
    return locale.country()?.toLowerCase() === 'cn';
  } catch {
    return false;
  }
}

/** Whether the device is in China, where other speech services are near. */
export const RegionDetector = {
  isInChina: true,
  lastUpdateTime: new Date().toISOString(),

  /** The answer as it is known now; an old one is renewed for the next time. */
  getIsInChina(): boolean {
    if (Date.now() - Date.parse(RegionDetector.lastUpdateTime) > MAX_AGE) RegionDetector.initIsInChina();
    return RegionDetector.isInChina;
  },

  initIsInChina() {
    const note = (isInChina: boolean) =>
      Object.assign(RegionDetector, { isInChina, lastUpdateTime: new Date().toISOString() });
    const askElsewhere = () => void detectIsChina().then(note);
    ApiClient.post(
      '/web/app/getCountryCode',
      {},
      (code: unknown) => {
        if (isText(code)) note(code.toLowerCase() === 'cn');
        else askElsewhere();
      },
      askElsewhere,
    );
  },
};
