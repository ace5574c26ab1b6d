import type { FormFile } from './types';

/** A phone's form reads the file itself from this description. */
export const formFile: FormFile = async (file) => file as unknown as Blob;
