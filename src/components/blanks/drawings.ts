/** A picture drawn by hand as an answer. */
export type Drawing = {
  /** Letters and digits only: it becomes part of a file's name. */
  id: string;
  /** The PNG, unless it came from the service. */
  base64: string;
  /** Its place there, once it has arrived. */
  virtualPath: string;
};

/** Sends a drawing and calls back once, with its place on the service unless that failed. */
export type SaveImage = (
  id: string,
  base64: string,
  callback: (saved: { virtualPath?: string; error?: unknown }) => void,
) => void;

const MARK = '@files@';

/** Whether a drawing is among what was answered. */
export const isDrawn = (answer: string) => answer.includes(MARK);

let lastId = 0;
/** The time in milliseconds. Drawings of the same moment differ, too. */
export const newDrawingId = () => {
  lastId = Math.max(lastId + 1, Date.now());
  return String(lastId);
};

/** From an answer such as "@files@~/a.png|~/b.png". */
export const readDrawings = (answer: string): Drawing[] =>
  answer
    .replace(MARK, '')
    .split('|')
    .filter(Boolean)
    .map((virtualPath) => ({ id: newDrawingId(), base64: '', virtualPath }));

/** The answer that names all drawings which have arrived. */
export const writeDrawings = (drawings: Drawing[]): string => {
  const paths = drawings.flatMap(({ virtualPath }) => virtualPath || []);
  return paths.length > 0 ? MARK + paths.join('|') : '';
};

/** Puts a drawing in the place of the earlier one with its id, else at the end. */
export const putDrawing = (drawings: Drawing[], drawn: Drawing): Drawing[] =>
  drawings.some(({ id }) => id === drawn.id)
    ? drawings.map((drawing) => (drawing.id === drawn.id ? drawn : drawing))
    : [...drawings, drawn];
