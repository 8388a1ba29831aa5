import { render } from '@testing-library/react';
import { expect, test } from 'vitest';

import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { VideoSeat } from './VideoSeat';

const { MIC_VIDEO_CLOSE } = RoomService;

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
])(
  'on the seat of $seat $who may press $may',
  ({ who, seat, isPK = false, camera = true, flags = 0, may }) => {
    Object.assign(MediaPermissions, { microphone: true, camera });
    RoomService.setUserId(who);
    Object.assign(RoomService.info, { ownerId: 'owner' });
    RoomService.videos[0] = { index: 0, userid: seat, uin: 5, flags };
    const { container } = render(
      <VideoSeat
        index={0}
        isPK={isPK}
        roomInfo={{ roomId: 1 } as RoomInfo}
        pkstate={RoomService.pkstate}
        mediaTest
        onUserMenu={() => {}}
      />,
    );
    const pressed = [...container.querySelectorAll('[aria-label]:not([aria-disabled=true])')];
    expect(pressed.map((each) => each.getAttribute('aria-label')).sort()).toEqual(may);
  },
);
