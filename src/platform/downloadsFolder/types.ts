/** "denied": the user may still be asked. "closed": the phone shows this app no files of others, whatever anybody says. */
export type FolderAccess = 'granted' | 'denied' | 'closed';

export interface DownloadedFile {
  name: string;
  uri: string;
  /** Bytes. */
  size: number;
  /** Milliseconds since 1970. */
  modifiedAt: number;
}

/** What the user has downloaded with other apps. Only phones before Android 10 show it. */
export interface DownloadsFolder {
  access(): Promise<FolderAccess>;
  ask(): Promise<FolderAccess>;
  /** The files right in the folder, none of its folders. */
  list(): Promise<DownloadedFile[]>;
}
