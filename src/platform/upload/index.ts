import { File } from 'expo-file-system';
import type { FileRecord } from './types';

/** The form of a file that a request's body takes here: this platform's forms refuse the plain record. */
export async function toFormFile({ uri }: FileRecord): Promise<Blob> {
  return new File(uri);
}

export const isFormFile = (value: unknown): boolean => value instanceof File;
