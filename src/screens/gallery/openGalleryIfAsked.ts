import { afterStart } from '#/navigation/afterStart';
import { NavigationService } from '#/navigation/NavigationService';
import { links } from '#/platform/links';

/** Opens the gallery for somebody who is signed in and has started the app with an address that ends in "#gallery". */
export async function openGalleryIfAsked() {
  const url = await links.initialUrl();
  if (url?.endsWith('#gallery')) afterStart(() => NavigationService.navigateToPage(null, 'gallery'));
}
