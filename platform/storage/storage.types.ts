/** A persistent store of strings by key. `read` omits keys that have no value. */
export type Storage = {
  keys(): Promise<string[]>;
  readAll(): Promise<Record<string, string>>;
  read(keys: string[]): Promise<Record<string, string>>;
  /** Writes `entries` and deletes the keys in `removed` atomically, even if the app is killed. */
  write(entries: Record<string, string>, removed?: string[]): Promise<void>;
  remove(keys: string[]): Promise<void>;
  /** Deletes everything, even if it can no longer be read. */
  clear(): Promise<void>;
};

/** Key-value storage for secrets such as tokens. Unlike `Storage`, it cannot list its keys. */
export type SecretStorage = Omit<Storage, 'keys' | 'readAll' | 'clear'>;
