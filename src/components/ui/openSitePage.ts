import { siteLink } from '#/common/utils/urls';
import { links } from '#/platform/links';
import { ToastHelper } from './ToastHelper';

const pages = { terms: '/portal/termscondition', privacy: '/portal/privacy' };

export const sitePage = (page: keyof typeof pages) => siteLink(pages[page]);

/** Opens the terms or the privacy policy on the product's web site. */
export async function openSitePage(page: keyof typeof pages) {
  try {
    const url = sitePage(page);
    if (await links.canOpen(url)) await links.open(url);
  } catch (error) {
    ToastHelper.danger({ text: `An error occurred:${error}`, duration: 5000 });
  }
}
