import { Logger } from '#/common/Logger';
import type { RtcChannel, RtcEngine, RtcRole } from '#/platform/rtc/types';

let last: Promise<unknown> = Promise.resolve();

/** One step after the other, whoever wants it: a channel that is still being left can't be joined again. */
const inTurn = (step: () => Promise<void>) => {
  last = last.then(step).catch(Logger.log);
  return last;
};

/** One's place in a channel. It can be given up at any time, also while the channel is still being joined. */
export class MediaChannel {
  readonly channel: RtcChannel;
  private isJoined = false;
  private isReleased = false;
  private role: RtcRole = 'audience';
  private isPublished = false;

  constructor(
    engine: RtcEngine,
    readonly name: string,
  ) {
    this.channel = engine.createChannel(name);
  }

  /** A second token joins again. */
  join(token: string, uin: number) {
    return inTurn(async () => {
      await this.leave();
      if (this.isReleased) return;
      await this.channel.join(token, uin);
      this.isJoined = true;
      await this.tell();
    });
  }

  /** Whoever publishes is seen and heard by the others. */
  set(role: RtcRole, isPublished: boolean) {
    this.role = role;
    this.isPublished = isPublished;
    return inTurn(() => this.tell());
  }

  release() {
    this.isReleased = true;
    return inTurn(() => this.leave());
  }

  private async tell() {
    if (!this.isJoined || this.isReleased) return;
    // The audience may send nothing.
    if (!this.isPublished) await this.channel.unpublish();
    await this.channel.setClientRole(this.role);
    if (this.isPublished) await this.channel.publish();
  }

  private async leave() {
    if (!this.isJoined) return;
    this.isJoined = false;
    // Whatever goes wrong: nobody stays to listen.
    await this.channel.unpublish().catch(Logger.log);
    await this.channel.leave();
  }
}
