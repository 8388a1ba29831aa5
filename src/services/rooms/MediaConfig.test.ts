/*
 * Checks what has to be settled before somebody sits down in a live room: the remembered switches,
 * and the permissions for microphone, camera and wireless headphones. The first test goes through
 * the real key-value store. The other two replace what the platform would answer, and each runs
 * only where its platform is being tested.
 */
import { PermissionsAndroid } from 'react-native';
import { expect, test, vi } from 'vitest';

import { keyValueStore } from '#/platform/keyValueStore';
import { permissions } from '#/platform/permissions';
import { system } from '#/platform/system';
import { MediaPermissions } from './MediaPermissions';
import type { RoomClient } from './RoomClient';
import { RoomService } from './RoomService';

const stored = (name: string) => keyValueStore.getItem(`media.config.${name}`);

test('the device remembers who wants to be seen; what was switched before it did holds', async () => {
  await keyValueStore.setItem('media.config.videoEnabled', 'false');
  await keyValueStore.setItem('media.config.audioEnabled', 'true');
  // Imported only now, because the module starts reading the store as soon as it is evaluated.
  const { MediaConfig } = await import('./MediaConfig');
  MediaConfig.setAudioEnabled(false);
  // Video starts out as true, so false shows that loading is over. Only then does the next check
  // prove that the stored 'true' has not overwritten the switched audio.
  await expect.poll(() => MediaConfig.videoEnabled).toBe(false);
  expect(MediaConfig.audioEnabled).toBe(false);
  MediaConfig.setVideoEnabled(true);
  // Saving waits a second after the first switch, so the poll needs more time than that.
  await expect.poll(() => stored('videoEnabled'), { timeout: 5000 }).toBe('true');
  expect(await stored('audioEnabled')).toBe('false');
});

test.runIf(system.isBrowser)('who has no camera may sit down all the same', async () => {
  // Fails whenever a camera is asked for, even together with the microphone; sound alone is
  // granted.
  const getUserMedia = async ({ video }: MediaStreamConstraints) => {
    if (video) throw new Error('NotFoundError');
    return { getTracks: () => [] };
  };
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } });
  expect(await MediaPermissions.checkPermission((key) => key)).toBe(true);
  expect(MediaPermissions).toMatchObject({ microphone: true, camera: false });
});

test.runIf(process.env.PHONE === 'android')(
  'Android is asked once for wireless headphones; nobody sits down before the answer, whatever it is',
  async () => {
    // The promise runs its callback at once, so `refuse` is the real one before anybody can call
    // it.
    let refuse = () => {};
    const answer = new Promise<'denied'>((done) => {
      refuse = () => done('denied');
    });
    const askForOthers = vi.spyOn(permissions, 'request');
    const ask = vi.spyOn(PermissionsAndroid, 'request').mockReturnValue(answer);
    const sitDown = vi.fn();
    // Two taps in quick succession have to share one question.
    const taps = [1, 2].map(() => MediaPermissions.checkPermission((key) => key).then(sitDown));
    await expect.poll(() => ask.mock.calls).toEqual([['android.permission.BLUETOOTH_CONNECT']]);
    // Gives a check that doesn't wait for the answer time to give itself away.
    await new Promise((done) => void setTimeout(done, 20));
    expect(sitDown).not.toHaveBeenCalled();
    // A question that is asked while another is open would take its answer from it.
    expect(askForOthers).toHaveBeenCalledOnce();
    // Nor may an answer that never comes keep anybody from sitting down at the next visit.
    RoomService.client = {} as RoomClient;
    expect(await MediaPermissions.checkPermission((key) => key)).toBe(true);
    RoomService.client = undefined;
    refuse();
    await Promise.all(taps);
    // Even a refusal lets both sit down: the headphones are asked for, not required.
    expect(sitDown.mock.calls).toEqual([[true], [true]]);
    // Still one question after three checks.
    expect(ask).toHaveBeenCalledOnce();
  },
);
