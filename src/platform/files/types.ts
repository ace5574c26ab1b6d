export type Content = string | Uint8Array;

/** A folder of the app's own. Paths are relative to it and may lead through folders, which are made when missing. */
export interface Folder {
  /** Null when there is no such file. */
  read(path: string): Promise<Uint8Array | null>;
  readText(path: string): Promise<string | null>;
  /** Replaces a file of that name. Resolves with the file's address, which uploads and pictures take. */
  write(path: string, content: Content): Promise<string>;
  /** Copies in any file by its address, as a picker gives it. Resolves with its size in bytes. */
  copyIn(address: string, path: string): Promise<number>;
  /** The address of a file that is there; in a browser it holds until the next start. Null when there is none. */
  addressOf(path: string): Promise<string | null>;
  /** Names of the files in a folder; none when there is no such folder. */
  list(folder: string): Promise<string[]>;
  remove(path: string): Promise<void>;
}

export interface DownloadOptions {
  headers?: Record<string, string>;
  /** Milliseconds until the server must have begun to answer. */
  timeout?: number;
}

export interface Download {
  status: number;
  bytes: Uint8Array;
}

/** A file that the user finds again outside the app. */
export interface SavedFile {
  address: string;
  name: string;
  type: string;
}

export interface Files {
  /** The system may empty this one. */
  caches: Folder;
  documents: Folder;
  /** Any file by its address, as a picker gives it. */
  read(address: string): Promise<Uint8Array>;
  download(address: string, options?: DownloadOptions): Promise<Download>;
  /**
   * Saves into the phone's downloads (on iOS the app's documents) and replaces nothing: a taken name gets a number.
   * Only the last part of the name counts, without what no file name may hold. Rejects with `SavingRefused` where an
   * old phone's user says no.
   */
  saveToDownloads(name: string, content: Content, type: string): Promise<SavedFile>;
  /** Hands a saved file to the system's viewer for its type. Rejects when the phone has none. */
  open(file: SavedFile): Promise<void>;
}
