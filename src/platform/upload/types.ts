/** A picked or written file, as screens pass it to a mutation. */
export interface FileRecord {
  uri: string;
  name: string;
  type: string;
}

export const isFileRecord = (value: unknown): value is FileRecord =>
  typeof value === 'object' &&
  value !== null &&
  typeof (value as FileRecord).uri === 'string' &&
  typeof (value as FileRecord).name === 'string' &&
  typeof (value as FileRecord).type === 'string' &&
  Object.keys(value).length === 3;
