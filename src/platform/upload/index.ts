import { File } from 'expo-file-system';
import type { FileRecord } from './types';

/** The system gives a picked file a name of its own, but the request must contain the name that the user knows. */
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

/** Converts a file for the body of a request: on phones a form does not accept the plain record. */
export const toFormFile = async (record: FileRecord): Promise<Blob> => new NamedFile(record) as unknown as Blob;

export const isFormFile = (value: unknown): boolean => value instanceof NamedFile;
