/** The picture that the system shows while the app starts. */
export type BootSplash = {
  /** Called as early as possible: the picture then stays until `hide`. */
  keep(): void;
  hide(): void;
};
