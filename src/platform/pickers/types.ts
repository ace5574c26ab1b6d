export interface PickedFile {
  fileName: string;
  fileType: string;
  uri: string;
  /** Bytes, if the picker reports them. */
  size?: number;
}

/** Each resolves with null when the user picks nothing, and rejects when the picker fails. */
export interface Pickers {
  pickPdf(): Promise<PickedFile | null>;
  /** One file of any kind. */
  pickFile(): Promise<PickedFile | null>;
  pickPhoto(from: 'library' | 'camera'): Promise<PickedFile | null>;
}
