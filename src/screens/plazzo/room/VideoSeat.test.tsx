/*
 * Renders one seat for different viewers and checks which controls they can press and what the
 * camera switch does to their own setting. Permissions, user, owner and seat are written straight
 * into shared service objects, so `renderSeat` sets them anew for each case.
 */
import { fireEvent, render } from '@testing-library/react';
import { expect, test } from 'vitest';

import { MediaConfig } from '#/services/rooms/MediaConfig';
import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { VideoSeat } from './VideoSeat';

const { MIC_VIDEO_CLOSE } = RoomService;

/**
 * `who` looks at the seat and `seat` is the id of the person on it. The services are filled before
 * rendering, because the seat reads `RoomService.videos` for its first state.
 */
function renderSeat(who: string, seat: string, { isPK = false, camera = true, flags = 0 } = {}) {
  Object.assign(MediaPermissions, { microphone: true, camera });
  RoomService.setUserId(who);
  Object.assign(RoomService.info, { ownerId: 'owner' });
  RoomService.videos[0] = { index: 0, userid: seat, uin: 5, flags };
  return render(
    <VideoSeat
      index={0}
      isPK={isPK}
      roomInfo={{ roomId: 1 } as RoomInfo}
      pkstate={RoomService.pkstate}
      mediaTest
      onUserMenu={() => {}}
    />,
  );
}

test.each([
  { who: 'mia', seat: 'mia', may: ['Enable Audio', 'Enable Video', 'mia: More'] },
  { who: 'mia', seat: 'mia', isPK: true, may: ['Enable Video'] },
  { who: 'mia', seat: 'mia', camera: false, may: ['Enable Audio', 'mia: More'] },
  { who: 'mia', seat: 'jun', may: [] },
  // Also an owner without a camera.
  { who: 'owner', seat: 'jun', camera: false, may: ['Enable Audio', 'Enable Video', 'jun: More'] },
  // Switched off by its owner, a camera stays off until its own person wants it.
  { who: 'owner', seat: 'jun', flags: MIC_VIDEO_CLOSE, may: ['Enable Audio', 'jun: More'] },
  { who: 'owner', seat: 'jun', isPK: true, may: [] },
])('on the seat of $seat $who may press $may', ({ who, seat, may, ...more }) => {
  const { container } = renderSeat(who, seat, more);
  const pressed = [...container.querySelectorAll('[aria-label]:not([aria-disabled=true])')];
  // The labels are sorted before comparing, so a `may` list has to be in that order, too.
  expect(pressed.map((each) => each.getAttribute('aria-label')).sort()).toEqual(may);
});

test('who switches his camera off on his seat is not seen in the next battle, either', () => {
  const press = (...seat: Parameters<typeof renderSeat>) => {
    const { getByLabelText, unmount } = renderSeat(...seat);
    fireEvent.click(getByLabelText('Enable Video'));
    // The query searches the whole document, so a seat left mounted would give the next press two
    // matches.
    unmount();
    return MediaConfig.videoEnabled;
  };
  // With no flags the camera is on and the press stores false; with `MIC_VIDEO_CLOSE` set it
  // stores true. The owner's press on jun's seat then leaves that true untouched.
  expect(press('mia', 'mia')).toBe(false);
  expect(press('mia', 'mia', { flags: MIC_VIDEO_CLOSE })).toBe(true);
  expect(press('owner', 'jun')).toBe(true);
});
