/** Files that the app itself writes. */
export type Files = {
  /** Writes what a Base64 text holds and gives the new file's address. */
  write(name: string, base64: string, mime: string): Promise<string>;
  remove(address: string): Promise<void>;
};
