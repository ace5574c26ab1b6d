import type { FileRecord } from './types';

export async function toFormFile({ uri, name, type }: FileRecord): Promise<Blob> {
  const content = await (await fetch(uri)).blob();
  return new File([content], name, { type });
}

export const isFormFile = (value: unknown): boolean => value instanceof Blob;
