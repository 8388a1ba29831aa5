import { Logger } from '#/common/Logger';
import { orientation } from '#/platform/orientation';
import { holdUpdates } from '#/platform/updates/holds';
import { KeepScreenOn } from '#/services/rooms/KeepScreenOn';
import type { RoomClient } from '#/services/rooms/RoomClient';
import { RoomMedia } from '#/services/rooms/RoomMedia';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { t } from '../common/texts';
import { seatOwner } from './startMic';

/** One stay in a room, from the first sound until nobody is heard or seen any more. It ends once. */
export class RoomVisit {
  readonly media: RoomMedia;
  hasEnded = false;
  /** Another room may have begun a line of its own since. */
  private client: RoomClient | undefined;
  /** Whether there is sound and picture. They start while the room loads. */
  private mediaStart: Promise<boolean> | undefined;
  private isConnecting = false;
  private stops: (() => void)[] = [];

  constructor(
    private room: RoomInfo,
    private password: string | undefined,
    onMediaTest: (isOpen: boolean) => void,
  ) {
    this.media = new RoomMedia(onMediaTest, t);
  }

  /** Takes what ends together with it. */
  begin(stops: (() => void)[]) {
    this.mediaStart = this.media.start(this.room.roomId).then(
      () => true,
      (error) => {
        Logger.log(error);
        return false;
      },
    );
    KeepScreenOn(true);
    orientation.portrait();
    // The media engine outlives a new start of the app, and with it the open microphone.
    this.stops = [...stops, seatOwner(), holdUpdates()];
  }

  /** Enters the room; a second call does nothing. Says no if there is neither sound nor picture. */
  async connect(userId: string) {
    if (this.isConnecting || this.hasEnded) return true;
    this.isConnecting = true;
    const hasMedia = await this.mediaStart;
    if (this.hasEnded) return true;
    if (!hasMedia) return false;
    RoomService.setUserId(userId);
    RoomService.setRoomId(this.room.roomId);
    RoomService.setPassword(this.password);
    RoomService.setServer(this.room.serverAddress);
    this.client = RoomService.client;
    return true;
  }

  end() {
    if (this.hasEnded) return;
    this.hasEnded = true;
    for (const stop of this.stops) stop();
    if (this.client === RoomService.client) RoomService.closeClient();
    this.media.release();
    KeepScreenOn(false);
  }
}
