/** A file of the device as a part of a form. */
export type FilePart = { uri: string; type: string; name: string };
export type FormPart = [name: string, value: unknown];

/** The content of a file of the device, or where it is. */
export type FileBody = Uint8Array | { uri: string };

/** Makes a file the whole body of a request, in the form that the system sends at once. */
export type ToFileBody = (path: string) => Promise<FileBody>;

/** Makes the system's form of the parts, in their order. A value may be a `FilePart`. */
export type ToFormData = (parts: FormPart[]) => Promise<FormData>;
