import { Logger } from '#/common/Logger';
import { onceStarted } from '#/navigation/afterStart';
import { NavigationService } from '#/navigation/NavigationService';
import { links } from '#/platform/links';
import { hasSandbox } from '#/platform/standIns';

const open = () => NavigationService.navigateToPage(null, 'gallery');

function openIfAsked(url: string | null) {
  if (!url?.endsWith('#gallery')) return;
  // The start may still be choosing a tab.
  onceStarted(() => setTimeout(open, 0));
}

/**
 * Opens the gallery whenever "#gallery" is typed behind the app's address, signed in or not; during the start, as soon
 * as that is over. The gallery is for those who build the app. Gives the operation that ends the watch.
 */
export function watchForGallery() {
  if (!hasSandbox()) return () => {};
  links.initialUrl().then(openIfAsked, Logger.log);
  return links.onUrl(openIfAsked);
}
