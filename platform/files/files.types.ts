/** Files on the device: those that the app itself writes, and the size of any. */
export type Files = {
  /** Writes what a Base64 text holds and gives the new file's address. */
  write(name: string, base64: string, mime: string): Promise<string>;
  /** A file of the device as Base64 text. */
  read(address: string): Promise<string>;
  remove(address: string): Promise<void>;
  /** In bytes; nothing when there is no such file. */
  size(address: string): Promise<number | undefined>;
};
