import { type Meter, meterOf } from './loudness';
import { type Kind, ownDevices } from './ownDevices';

/** What two browsers have to tell each other before they meet. */
export type PeerMessage = { description?: RTCSessionDescriptionInit; candidate?: RTCIceCandidateInit | null };

/** What fails belongs to a line that has been closed meanwhile. */
const ignore = () => {};

/** Who came by a link has touched nothing yet: the browser keeps silent until then. */
const play = (sound: HTMLAudioElement) =>
  sound.play().catch(() => addEventListener('pointerup', () => sound.play().catch(ignore), { once: true }));

/** The direct line to somebody else's browser. */
export class Peer {
  private line = new RTCPeerConnection();
  /** Sound belongs to the channel: a seat whose camera is off shows no picture. */
  private sound = new Audio();
  private meter?: Meter;

  constructor(
    private tell: (message: PeerMessage) => void,
    onPicture: (picture: MediaStream) => void,
    private isSending: () => boolean,
  ) {
    this.line.onicecandidate = ({ candidate }) => tell({ candidate });
    this.line.ontrack = ({ track }) => {
      const stream = new MediaStream([track]);
      if (track.kind === 'video') return onPicture(stream);
      this.sound.srcObject = stream;
      this.meter = meterOf(track);
      void play(this.sound);
    };
  }

  /** Whoever was there first calls the newcomer. Both ways are open from then on, whatever is sent on them. */
  async call() {
    for (const kind of ['audio', 'video']) this.line.addTransceiver(kind);
    await this.describe();
  }

  async hear({ description, candidate }: PeerMessage) {
    if (candidate) await this.line.addIceCandidate(candidate);
    if (!description) return;
    await this.line.setRemoteDescription(description);
    if (description.type !== 'offer') return;
    for (const way of this.line.getTransceivers()) way.direction = 'sendrecv';
    await this.describe();
  }

  private async describe() {
    this.send();
    await this.line.setLocalDescription();
    this.tell({ description: this.line.localDescription ?? undefined });
  }

  /** Sends what there is to send at the moment. */
  send() {
    for (const { sender, receiver } of this.line.getTransceivers()) {
      const track = this.isSending() ? ownDevices.track(receiver.track.kind as Kind) : null;
      sender.replaceTrack(track ?? null).catch(ignore);
    }
  }

  mute(isMuted: boolean) {
    this.sound.muted = isMuted;
  }

  get volume() {
    return this.meter?.read() ?? 0;
  }

  close() {
    this.line.close();
    this.meter?.end();
    this.sound.srcObject = null;
  }
}
