/** Opens the system's share sheet with a text; settles when the sheet is closed, whether or not the text was shared. */
export type Share = (text: string) => Promise<void>;
