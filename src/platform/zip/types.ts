/**
 * Unpacks an archive into a folder; files that are there already are replaced. An archive with an entry that would
 * land outside the folder is refused as a whole.
 */
export type Unzip = (archivePath: string, folder: string) => Promise<void>;
