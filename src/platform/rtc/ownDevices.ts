import { hostState } from '#/common/hostState';

export type Kind = 'audio' | 'video';

/** The own picture. One stream for all who show it: a new one would make it begin anew. */
export const ownPicture = hostState<MediaStream | null>(null);

/** Seats are small, and every browser sends its picture to each of the others. */
const ASKED = { audio: { audio: true }, video: { video: { width: 320, height: 240, frameRate: 15 } } };

const wanted = { audio: false, video: false };
const opening = { audio: false, video: false };
const tracks: { [K in Kind]?: MediaStreamTrack } = {};
/** Who has a use for them: a preview, or a channel to which they are sent. */
const users = new Set<object>();
const listeners = new Set<() => void>();

function set(kind: Kind, track?: MediaStreamTrack) {
  tracks[kind]?.stop();
  tracks[kind] = track;
  if (kind === 'video') ownPicture.set(track ? new MediaStream([track]) : null);
  for (const listener of listeners) listener();
}

/** Opens a device that is needed and closes one that isn't, so that its light goes out. */
async function adjust(kind: Kind) {
  const isNeeded = () => wanted[kind] && users.size > 0;
  if (!isNeeded()) {
    if (tracks[kind]) set(kind);
    return;
  }
  if (tracks[kind] || opening[kind]) return;
  opening[kind] = true;
  try {
    const [track] = (await navigator.mediaDevices.getUserMedia(ASKED[kind])).getTracks();
    // Meanwhile it may have been switched off.
    if (isNeeded()) set(kind, track);
    else track?.stop();
  } finally {
    opening[kind] = false;
  }
}

const adjustBoth = async () => {
  await Promise.all([adjust('audio'), adjust('video')]);
};

/** Camera and microphone of this device. Who only listens is never asked for them. */
export const ownDevices = {
  track: (kind: Kind) => tracks[kind],
  /** Tells when one has been opened or closed. */
  onChange(listener: () => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  enable(kind: Kind, isOn: boolean) {
    wanted[kind] = isOn;
    return adjust(kind);
  },
  use(user: object) {
    users.add(user);
    return adjustBoth();
  },
  release(user: object) {
    users.delete(user);
    return adjustBoth();
  },
};
