/** Makes the system's form of the parts, in their order. A file part is a record with `uri`, `type` and `name`. */
export type ToFormData = (parts: [name: string, value: unknown][]) => Promise<FormData>;
