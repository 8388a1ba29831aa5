import { AppConfig } from '#/common/AppConfig';
import { fileServerPath } from '#/common/utils/urls';
import { notAfter } from './notAfter';

/** Whose address it is, without "www". */
const siteOf = (address: string) =>
  /^(?:https?:\/\/)?(?:[^/?#\\]*@)?(?:www\.)?([^/?#\\]*)/i.exec(address)?.[1]?.toLowerCase() ?? '';

const ofService = () =>
  [AppConfig.APP_SERVICE_BASE, fileServerPath(), ...AppConfig.PRODUCTION_SERVICES]
    .map(siteOf)
    .filter(Boolean);

/** Any other site would learn who reads a message, as soon as its picture is shown. */
export const isOwnAddress = (address: string) => ofService().includes(siteOf(address));

const REST = "[\\w.~:/?#[\\]@!$&'()*+,;=%-]*";
/** These make a site of "Bank.Com", too, while "Mr.Li" is a name. */
const COMMON_ENDINGS = ['com', 'cn', 'net', 'org', 'edu', 'gov']
  .map((ending) => ending.replace(/./g, (letter) => `[${letter}${letter.toUpperCase()}]`))
  .join('|');
/** "https://a.com/b" or "a.com", but not the end of a mail address. */
const ADDRESS = new RegExp(
  `https?://${REST}|${notAfter('@\\w.-')}(?:[\\w-]+\\.)+(?:[a-z]{2,}|[A-Z]{2,}|${COMMON_ENDINGS})(?![\\w-])(?:[:/?#]${REST})?`,
  'g',
);
/** These are sites wherever they stand. */
const CLEAR = new RegExp(`https?$|www\\.|\\.(?:${COMMON_ENDINGS})$`, 'i');
const FILE =
  /^[\w.-]*\.(?:7z|avi|csv|docx?|gif|heic|html?|jpe?g|m4a|mov|mp[34]|pdf|png|pptx?|rar|txt|wav|wps|xlsx?|zip)$/i;

/** Other names may only lack a blank, as in "1.watch this" and "read this.thanks". */
function isSite(name: string, text: string) {
  const host = name.replace(/[:/?#].*/, '');
  if (CLEAR.test(host)) return true;
  const isAlone = !/[\p{L}\p{N}]/u.test(text.replace(name, ''));
  return !/^\d+\./.test(host) && (isAlone || /\.\w\w$/.test(host));
}

/** Where a link leads: to the service, or, if its text names a site, nowhere else. */
export function honestLink(text: string, link: string) {
  if (isOwnAddress(link)) return link;
  /** It is no site, or the one to which the link leads. */
  const isHarmless = (name: string) => FILE.test(name) || `.${siteOf(link)}`.endsWith(`.${siteOf(name)}`);
  const named = text
    .match(ADDRESS)
    ?.map((name) => name.replace(/^[\w-]*(?:\.\d+)*[.-](?=https?:|www\.)|[.,:;!?')\]]+$/gi, ''))
    .find((name) => isHarmless(name) || isSite(name, text));
  if (!named || isHarmless(named)) return link;
  return /^https?:/i.test(named) ? named : `https://${named}`;
}
