type FileEntry = { name: string; path: string; isFolder: boolean };

type DownloadOptions = {
  headers?: Record<string, string>;
  /** `total` is 0 while the server hasn't named a length. */
  onProgress?: (progress: { written: number; total: number }) => void;
};

/** What a failed download rejects with. What has failed on the device itself has neither a status nor a problem. */
export type DownloadFailure = {
  message: string;
  /** Of the server's refusal. */
  status?: number;
  /** The server wasn't reached. */
  problem?: 'CONNECTION_ERROR';
};

/** The app's own files. Paths are absolute and begin with `documentsPath`; folders on the way are made when missing. */
export type Files = {
  /**
   * To be awaited once, before the app starts: `exists` answers at once from then on, `fileUrl` when a file has been read
   * or written, or a moment later.
   */
  ready(): Promise<void>;
  documentsPath: string;
  /** Whether a file or folder is there. */
  exists(path: string): boolean;
  /** The address under which a player or picture reads the file; empty until there is one. */
  fileUrl(path: string): string;
  readText(path: string): Promise<string>;
  writeText(path: string, text: string): Promise<void>;
  readBytes(path: string): Promise<Uint8Array>;
  writeBytes(path: string, bytes: Uint8Array): Promise<void>;
  writeBase64(path: string, base64: string): Promise<void>;
  /** What lies directly in a folder; nothing when the folder is missing. */
  list(path: string): Promise<FileEntry[]>;
  makeFolder(path: string): Promise<void>;
  /** Removes a file, or a folder with all that it holds; nothing happens when it is missing. */
  remove(path: string): Promise<void>;
  /** Moves a file or folder and takes the place of a file that is there already. */
  move(from: string, to: string): Promise<void>;
  /** Rejects with a `DownloadFailure` and leaves no half file. */
  download(url: string, path: string, options?: DownloadOptions): Promise<void>;
};
