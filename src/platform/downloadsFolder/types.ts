/** "denied": the app may still ask the user. "closed": the phone never shows this app the files of others. */
export type FolderAccess = 'granted' | 'denied' | 'closed';

export interface DownloadedFile {
  name: string;
  uri: string;
  /** Bytes. */
  size: number;
  /** Milliseconds since 1970. */
  modifiedAt: number;
}

/** Files that the user has downloaded with other apps. Only Android versions before 10 show them. */
export interface DownloadsFolder {
  access(): Promise<FolderAccess>;
  ask(): Promise<FolderAccess>;
  /** The files in the folder, without subfolders. */
  list(): Promise<DownloadedFile[]>;
}
