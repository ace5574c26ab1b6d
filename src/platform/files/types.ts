export type Content = string | Uint8Array;

/** A private folder of the app. Paths are relative to it and may contain subfolders, which are created if needed. */
export interface Folder {
  /** Null when there is no such file. */
  read(path: string): Promise<Uint8Array | null>;
  readText(path: string): Promise<string | null>;
  /** Replaces an existing file. Resolves with the file's address, for uploads and pictures. */
  write(path: string, content: Content): Promise<string>;
  /**
   * Copies a file into the folder, given its address, such as that of a picked file. Resolves with its size in bytes.
   */
  copyIn(address: string, path: string): Promise<number>;
  /** The address of an existing file, or null. In a browser it is valid until the next start. */
  addressOf(path: string): Promise<string | null>;
  /** Names of the files in a folder; none when there is no such folder. */
  list(folder: string): Promise<string[]>;
  remove(path: string): Promise<void>;
}

export interface DownloadOptions {
  headers?: Record<string, string>;
  /** Milliseconds until the server must have begun to answer, and again until the answer must be complete. */
  timeout?: number;
}

export interface Download {
  status: number;
  bytes: Uint8Array;
}

/** A saved file that the user can also find outside the app. */
export interface SavedFile {
  address: string;
  name: string;
  type: string;
}

export interface Files {
  /** The system may delete these files at any time. */
  caches: Folder;
  documents: Folder;
  /** Reads any file, given its address, such as that of a picked file. */
  read(address: string): Promise<Uint8Array>;
  download(address: string, options?: DownloadOptions): Promise<Download>;
  /**
   * Saves a file in the phone's downloads folder (on iOS in the app's documents). An existing file is not replaced: the
   * new one gets a number. Folders and characters that are not allowed are removed from the name. Old phones ask the
   * user for permission: if the user denies it, this rejects with `SavingRefused`.
   */
  saveToDownloads(name: string, content: Content, type: string): Promise<SavedFile>;
  /** Opens a saved file in the system's viewer for its type. Rejects if the phone has none. */
  open(file: SavedFile): Promise<void>;
}
