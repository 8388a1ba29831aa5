/** A part of the app that comes in a script of its own: the start doesn't grow with it. */
export type Late<Part> = {
  /** The part, once it has come. */
  readonly here: Part | undefined;
  /** Fetches it unless it is here. After a failure the next call tries anew. */
  fetch(): Promise<Part>;
};

/** `late(() => import('./part'))`. On phones all parts lie in the app, and come at once. */
export function late<Part>(load: () => Promise<Part>): Late<Part> {
  let coming: Promise<Part> | undefined;
  const part = {
    here: undefined as Part | undefined,
    fetch() {
      coming ??= load().then(
        (it) => {
          part.here = it;
          return it;
        },
        (error) => {
          coming = undefined;
          throw error;
        },
      );
      return coming;
    },
  };
  return part;
}
