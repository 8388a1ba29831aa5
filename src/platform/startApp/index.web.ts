import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';

import { files } from '#/platform/files';

/** The list of the stored files must be there before the first screen asks whether one exists. */
export async function startApp(root: ComponentType) {
  await files.ready();
  registerRootComponent(root);
}
