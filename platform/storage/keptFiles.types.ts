/** Keeps images, videos, recordings and documents on the device until they are uploaded. */
export type KeptFiles = {
  /**
   * Moves a file out of the temporary folder of a picker, the camera or the recorder. Returns its new URI, which is
   * valid until the app closes.
   */
  keep(uri: string, name: string): Promise<string>;
  /**
   * Prepares JSON for persisting: replaces the URIs of files waiting for upload with placeholders, because those URIs
   * can change after a restart or an app update.
   */
  toStored(text: string): string;
  fromStored(text: string): Promise<string>;
  /**
   * Deletes the files that are no longer needed. On the web, recent files stay: another tab may be about to use them.
   */
  sweep(isNeeded: (uri: string) => boolean): Promise<void>;
  /** Deletes all files that are waiting to be uploaded. */
  clear(): Promise<void>;
};
