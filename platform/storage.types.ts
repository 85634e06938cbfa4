/** Texts by key, kept on the device. A key without a value is absent from what `read` returns. */
export type Storage = {
  keys(): Promise<string[]>;
  read(keys: string[]): Promise<Record<string, string>>;
  write(entries: Record<string, string>): Promise<void>;
  remove(keys: string[]): Promise<void>;
};
