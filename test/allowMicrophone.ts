import { vi } from 'vitest';

import { permissions } from '#/platform/permissions';
import { recorder } from '#/platform/recorder';

/** Lets a test speak. Gives the paths of the recordings that are complete. */
export function allowMicrophone() {
  const recorded: string[] = [];
  vi.spyOn(permissions, 'request').mockResolvedValue({ camera: true, microphone: true });
  vi.spyOn(recorder, 'record').mockImplementation(async (path) => async () => void recorded.push(path));
  return recorded;
}
