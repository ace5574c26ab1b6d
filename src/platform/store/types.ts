/** Text values under text names, encrypted on the device. An absent name reads null. */
export interface TextStore {
  get(name: string): Promise<string | null>;
  /** What `get` would answer, without waiting; undefined until the store has been read. */
  peek(name: string): string | null | undefined;
  /** One read of the store for all names, in their order. */
  getMany(names: readonly string[]): Promise<(string | null)[]>;
  /** Answers whether the device holds it: a full one takes it later, should the app still run by then. */
  set(name: string, value: string): Promise<boolean>;
  remove(name: string): Promise<void>;
  /** Erases everything but the given names, in one operation. */
  eraseExcept(names: readonly string[]): Promise<void>;
}

/** One encrypted text of any size, apart from the small values: the cache snapshot lies in one. */
export interface SealedFile {
  read(): Promise<string | null>;
  write(text: string): Promise<void>;
  erase(): Promise<void>;
}
