import { afterStart } from '#/navigation/afterStart';
import { NavigationService } from '#/navigation/NavigationService';
import { links } from '#/platform/links';

/** The gallery is for those who build the app: it opens in development and in front of the sandbox. */
const hasGallery = __DEV__ || Boolean(process.env.EXPO_PUBLIC_GALLERY);

/** Opens the gallery for somebody who is signed in and has started the app with an address that ends in "#gallery". */
export async function openGalleryIfAsked() {
  if (!hasGallery) return;
  const url = await links.initialUrl();
  if (url?.endsWith('#gallery')) afterStart(() => NavigationService.navigateToPage(null, 'gallery'));
}
