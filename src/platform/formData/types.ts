/** A file of the device as a part of a form. */
export type FilePart = { uri: string; type: string; name: string };
export type FormPart = [name: string, value: unknown];

/** Makes the system's form of the parts, in their order. A value may be a `FilePart`. */
export type ToFormData = (parts: FormPart[]) => Promise<FormData>;
