export type Files = {
  /** Writes Base64 data to a new file and returns its URI. */
  write(name: string, base64: string, mime: string): Promise<string>;
  /** Reads a local file as Base64. */
  read(uri: string): Promise<string>;
  remove(uri: string): Promise<void>;
  /** The file's size in bytes, or undefined if it is unknown. */
  size(uri: string): Promise<number | undefined>;
  /** The file's MIME type, or undefined if it is unknown. */
  typeOf(uri: string): Promise<string | undefined>;
};
