/** Texts by key, kept on the device. A key without a value is absent from what `read` returns. */
export type Storage = {
  keys(): Promise<string[]>;
  readAll(): Promise<Record<string, string>>;
  read(keys: string[]): Promise<Record<string, string>>;
  /** Writes some entries and removes others in one step: whenever the app is killed, both have happened or neither. */
  write(entries: Record<string, string>, removed?: string[]): Promise<void>;
  remove(keys: string[]): Promise<void>;
};

/** A storage for secrets cannot list what it holds. */
export type SecretStorage = Omit<Storage, 'keys' | 'readAll'>;
