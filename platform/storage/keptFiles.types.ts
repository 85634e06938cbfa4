/** Pictures, films, recordings and documents that wait on the device until they are sent. */
export type KeptFiles = {
  /**
   * Takes a file over from where a picker, the camera or the recorder has left it, which may be emptied at any time, and
   * gives its new address. That one is good until the app closes.
   */
  keep(address: string, name: string): Promise<string>;
  /**
   * In a JSON text that is about to be stored, replaces the URIs of kept files by markers that survive restarts and app updates.
   * A marker begins with a raw control character. JSON escapes those, so nothing that a user wrote is mistaken for one.
   */
  toStored(text: string): string;
  fromStored(text: string): Promise<string>;
  /** Removes the files that are not needed any more. One that has just come stays: another window may be about to use it. */
  sweep(isNeeded: (address: string) => boolean): Promise<void>;
  /** Removes all of them. */
  clear(): Promise<void>;
};
