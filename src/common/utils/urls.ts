import { AppConfig } from '#/common/AppConfig';

/** The address that "~/" stands for in the service's data. */
export function fileServerPath(): string {
  return AppConfig.FILE_SERVER || `${AppConfig.APP_SERVICE_BASE}/`;
}

/** The address of a file on the server; any other address stays as it is. */
export function toServerUrl(path: string | null | undefined): string {
  if (!path || path.length < 2) return fileServerPath();
  // Services name their file server with a slash at its end or without.
  return path.startsWith('~/') ? fileServerPath().replace(/\/+$/, '') + path.slice(1) : path;
}

/** As `toServerUrl`, for files named by their pinyin: the server writes "v" for "ü". */
export function convertToAbsoluteUrl(path: string | null | undefined): string {
  return toServerUrl(path?.replaceAll('ü', 'v'));
}

/** A page of the product's web site, by its path: "/portal/privacy". */
export function siteLink(path: string): string {
  return (AppConfig.SITE_BASE || AppConfig.DEFAULT_SITE_BASE) + path;
}
