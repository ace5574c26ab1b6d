import { File } from 'expo-file-system';
import type { FileRecord } from './types';

/** A picked file lies under a name that the system made up; a request carries the one that the user knows. */
class NamedFile {
  readonly name: string;
  readonly type: string;
  private readonly file: File;

  constructor({ uri, name, type }: FileRecord) {
    this.file = new File(uri);
    this.name = name;
    this.type = type;
  }

  bytes(): Promise<Uint8Array> {
    return this.file.bytes();
  }
}

/** The form of a file that a request's body takes here: this platform's forms refuse the plain record. */
export const toFormFile = async (record: FileRecord): Promise<Blob> => new NamedFile(record) as unknown as Blob;

export const isFormFile = (value: unknown): boolean => value instanceof NamedFile;
