import { hostState } from '#/common/hostState';
import { Logger } from '#/common/Logger';
import { openSocket, type Socket } from '#/platform/openSocket';
import { ownDevices } from './ownDevices';
import { Peer, type PeerMessage } from './Peer';
import type { RtcChannel, RtcVolume } from './types';

export const pictureKey = (channel: string, uin: number) => `${channel}/${uin}`;

/** The others' pictures, by channel and person. */
export const pictures = hostState<Record<string, MediaStream | undefined>>({});

/** The channels in which one is. */
export const joined = new Set<BrowserChannel>();

/** Browsers speak to each other directly. A server only brings them together. */
export class BrowserChannel implements RtcChannel {
  private peers = new Map<number, Peer>();
  private socket?: Socket;
  private isPublished = false;
  private isMuted = false;
  private stopListening?: () => void;

  constructor(
    /** Of the server; without one nobody is met. */
    private address: string | undefined,
    private name: string,
  ) {}

  async setClientRole() {}

  async join(token: string, uin: number) {
    const { address, name } = this;
    if (!address) return;
    const query = { channel: name, token, uin: String(uin) };
    const socket = openSocket(`${address}/media`, query);
    this.socket = socket;
    // What fails belongs to somebody who has gone meanwhile.
    socket.on('joined', (other: number) => this.meet(other).call().catch(Logger.log));
    socket.on('told', (other: number, message: PeerMessage) => {
      const peer = this.peers.get(other) ?? this.meet(other);
      peer.hear(message).catch(Logger.log);
    });
    socket.on('left', (other: number) => this.part(other));
    // The line opens again by itself, and the others call anew.
    socket.on('disconnect', () => this.partFromAll());
    joined.add(this);
    this.stopListening = ownDevices.onChange(() => this.send());
    try {
      await new Promise<void>((done, fail) => {
        socket.on('connect', done);
        for (const failure of ['error', 'connect_error'])
          socket.on(failure, (reason) => fail(new Error(`The channel can't be joined: ${reason}`)));
      });
    } catch (error) {
      await this.leave();
      throw error;
    }
  }

  private meet(other: number) {
    this.part(other);
    const peer = new Peer(
      (message) => this.socket?.emit('tell', other, message),
      (picture) => this.show(other, picture),
      () => this.isPublished,
    );
    peer.mute(this.isMuted);
    this.peers.set(other, peer);
    return peer;
  }

  private part(other: number) {
    const peer = this.peers.get(other);
    if (!peer) return;
    peer.close();
    this.peers.delete(other);
    this.show(other);
  }

  private partFromAll() {
    for (const other of [...this.peers.keys()]) this.part(other);
  }

  private show(other: number, picture?: MediaStream) {
    pictures.set({ ...pictures.get(), [pictureKey(this.name, other)]: picture });
  }

  private send() {
    for (const peer of this.peers.values()) peer.send();
  }

  async publish() {
    this.isPublished = true;
    await ownDevices.use(this);
    this.send();
  }

  async unpublish() {
    this.isPublished = false;
    this.send();
    await ownDevices.release(this);
  }

  async leave() {
    joined.delete(this);
    this.stopListening?.();
    this.socket?.disconnect();
    this.partFromAll();
    await this.unpublish();
  }

  async muteAllRemoteAudio(isMuted: boolean) {
    this.isMuted = isMuted;
    for (const peer of this.peers.values()) peer.mute(isMuted);
  }

  get volumes(): RtcVolume[] {
    return [...this.peers].map(([uid, { volume }]) => ({ uid, volume }));
  }
}
