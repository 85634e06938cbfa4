/** Keeps images, videos, recordings and documents on the device until they are uploaded. */
export type KeptFiles = {
  /** Moves a new photo or recording to permanent storage. Returns the file's URI, which may change on a restart. */
  keep(uri: string, name: string): Promise<string>;
  /** Replaces file URIs in JSON with placeholders before it is saved, because the URIs may change on a restart. */
  toStored(text: string): string;
  /** Fails if the files cannot be read. */
  fromStored(text: string): Promise<string>;
  /** Deletes the files that are no longer needed. On the web, keeps recent files, which another tab may need. */
  sweep(isNeeded: (uri: string) => boolean): Promise<void>;
  /** Deletes all files that are waiting to be uploaded. */
  clear(): Promise<void>;
};
