import { AppConfig } from '#/common/AppConfig';
import { textToBase64 } from '#/common/utils/base64';
import { getLocale, getTimeZone } from '#/common/utils/language';
import { system } from '#/platform/system';
import { SessionHelper } from '#/store/session/SessionHelper';
import { i18n } from '#/translations';

/** How the app itself, rather than a user, shows who it is. */
export const getBasicAuthorization = () =>
  `Basic ${textToBase64(`${AppConfig.APP_CLIENT_ID}:${AppConfig.APP_CLIENT_SECRET}`)}`;

/** The token of whoever is signed in at this moment. */
export function getAuthorization(): string {
  const accessToken = SessionHelper.get('authorization')?.accessToken;
  return accessToken ? `Bearer ${accessToken}` : getBasicAuthorization();
}

export function buildHeaders(authorization: string, contentType?: string): Record<string, string> {
  const locale = getLocale(i18n.language);
  return {
    Authorization: authorization,
    'Accept-Language': `${locale}, ${locale.slice(0, 2)}`,
    'Cache-Control': 'no-cache',
    ...(contentType && { 'Content-Type': contentType }),
  };
}

/** What every record of fields carries about the app and the device. */
export const getClientFields = () => ({
  clientVersion: AppConfig.APP_CLIENT_VERSION,
  clientBuild: AppConfig.APP_CLIENT_BUILD,
  clientType: 1,
  timeZone: getTimeZone(),
  clientOS: system.os,
});
