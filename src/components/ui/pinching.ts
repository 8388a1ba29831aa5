type Size = { width: number; height: number };
/** One finger, or the middle between two and how far they are apart. Places count from the middle of the screen. */
export type Fingers = { x: number; y: number; spread?: number };
/** How far a picture is enlarged, and where its middle is. */
export type Place = { scale: number; x: number; y: number };

export const IN_FULL: Place = { scale: 1, x: 0, y: 0 };
const MAX_SCALE = 5;

/** The size at which a picture is seen in full and fills the room in one direction. */
export function fitInto(room: Size, picture: Size): Size {
  const scale = Math.min(room.width / picture.width, room.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

/** Keeps a number between -limit and limit. */
const within = (limit: number, value: number) => Math.max(-limit, Math.min(limit, value));

/** What the fingers do to a picture: what lies under them stays there. It never leaves an edge of the screen empty. */
export function pinch(place: Place, before: Fingers, now: Fingers, fitted: Size, room: Size): Place {
  const wanted = before.spread && now.spread ? (place.scale * now.spread) / before.spread : place.scale;
  const scale = Math.max(1, Math.min(MAX_SCALE, wanted));
  const grown = scale / place.scale;
  const hidden = (side: keyof Size) => Math.max(0, (fitted[side] * scale - room[side]) / 2);
  return {
    scale,
    x: within(hidden('width'), now.x + (place.x - before.x) * grown),
    y: within(hidden('height'), now.y + (place.y - before.y) * grown),
  };
}
