export type PickedImage = {
  uri: string;
  fileName: string;
  /** A MIME type such as "image/jpeg". */
  type: string;
  width: number;
  height: number;
};

export type ImagePickerOptions = {
  /** From 0 to 1. */
  quality?: number;
  /** A larger picture is made smaller, in its own proportions. */
  maxWidth?: number;
  maxHeight?: number;
  /** These two ask for what holds anyway: no bytes in the answer, and a finished file in the app's cache. */
  noData?: boolean;
  storageOptions?: { skipBackup?: boolean; waitUntilSaved?: boolean };
};

export type ImagePickerAnswer = { didCancel?: true; errorMessage?: string; assets?: PickedImage[] };

/** Both answer once and never reject. */
export type ImagePicker = {
  launchCamera(options: ImagePickerOptions): Promise<ImagePickerAnswer>;
  launchLibrary(options: ImagePickerOptions): Promise<ImagePickerAnswer>;
};
