/** Pictures, films, recordings and documents that wait on the device until they are sent. */
export type KeptFiles = {
  /**
   * Takes a file over from where a picker, the camera or the recorder has left it, which may be emptied at any time, and
   * gives its new address. That one is good until the app closes.
   */
  keep(address: string, name: string): Promise<string>;
  /** Texts that are stored name kept files in a way that lasts over restarts and updates of the app. */
  toStored(text: string): string;
  fromStored(text: string): Promise<string>;
  /** Removes the files that are not needed any more. One that has just come stays: another window may be about to use it. */
  sweep(isNeeded: (address: string) => boolean): Promise<void>;
  /** Removes all of them. */
  clear(): Promise<void>;
};
