/** Text values by name, encrypted on the device. A missing value is null. */
export interface TextStore {
  get(name: string): Promise<string | null>;
  /** The same as `get`, but at once; undefined until the store has been read. */
  peek(name: string): string | null | undefined;
  /** Reads several values at once, in the order of their names. */
  getMany(names: readonly string[]): Promise<(string | null)[]>;
  /** Resolves with whether the value is saved. On a full device it is saved later, if the app is still running then. */
  set(name: string, value: string): Promise<boolean>;
  remove(name: string): Promise<void>;
  /** Erases everything but the given names, in one operation. */
  eraseExcept(names: readonly string[]): Promise<void>;
}

/** One encrypted text of any size in a file of its own, such as the snapshot of the cache. */
export interface SealedFile {
  read(): Promise<string | null>;
  write(text: string): Promise<void>;
  erase(): Promise<void>;
}
