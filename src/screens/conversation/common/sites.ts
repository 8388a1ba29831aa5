import { AppConfig } from '#/common/AppConfig';
import { fileServerPath } from '#/common/utils/urls';

/** Whose address it is, without "www". */
const siteOf = (address: string) =>
  /^(?:https?:\/\/)?(?:[^/?#\\]*@)?(?:www\.)?([^/?#\\]*)/i.exec(address)?.[1]?.toLowerCase() ?? '';

const ofService = () =>
  [AppConfig.APP_SERVICE_BASE, fileServerPath(), ...AppConfig.PRODUCTION_SERVICES].map(siteOf);

/** Any other site would learn who reads a message, as soon as its picture is shown. */
export const isOwnAddress = (address: string) => ofService().includes(siteOf(address));

const REST = "[\\w.~:/?#[\\]@!$&'()*+,;=%-]*";
/** "https://a.com/b" or "a.com"; neither "Mr.Li" nor the end of a mail address. */
const ADDRESS = new RegExp(
  `https?://${REST}|(?<![@\\w.-])(?:[\\w-]+\\.)+(?:[a-z]{2,}|[A-Z]{2,})(?![\\w-])(?:[:/?#]${REST})?`,
);
const FILE = /^[^/]*\.(?:docx?|gif|html?|jpe?g|m4a|mov|mp[34]|pdf|png|pptx?|txt|wav|xlsx?|zip)$/i;

/** Where a link leads: if its text names a site, nowhere else. */
export function honestLink(text: string, link: string) {
  const named = ADDRESS.exec(text)?.[0].replace(/[.,:;!?')\]]+$/, '');
  if (!named || FILE.test(named)) return link;
  const [said, real] = [siteOf(named), siteOf(link)];
  if (real === said || real.endsWith(`.${said}`)) return link;
  return /^https?:/.test(named) ? named : `https://${named}`;
}
