/*
 * Checks that a visit has no more than one seat request under way, with the request and the
 * permission dialog replaced by spies.
 */
import { expect, test, vi } from 'vitest';

import { permissions } from '#/platform/permissions';
import { RoomClient } from '#/services/rooms/RoomClient';
import { RoomService } from '#/services/rooms/RoomService';
import { startMic } from './startMic';

test('a seat is asked for once, and only in the room whose visitor allowed the microphone', async () => {
  const ask = vi.spyOn(RoomService, 'startMic').mockReturnValue();
  const allowed = { camera: true, microphone: true };
  vi.spyOn(permissions, 'request').mockResolvedValue(allowed);

  RoomService.client = new RoomClient({});
  const taps = [startMic(1), startMic(1)];
  await Promise.all(taps);
  await startMic(2);
  // Seat 2 is not asked for either, because the request for seat 1 has had no reply yet.
  expect(ask.mock.calls.map(([{ vindex }]) => vindex)).toEqual([1]);

  // Calling the recorded callback plays the reply, which frees the visit for another request.
  ask.mock.lastCall?.[1]({});
  const late = startMic(3);
  RoomService.client = new RoomClient({});
  await late;
  expect(ask).toHaveBeenCalledTimes(1);
  await startMic(4);
  expect(ask.mock.lastCall?.[0]).toEqual({ vindex: 4 });
});
