/** `address` is what content names it by; `uri` and `headers` say how to fetch it. */
export type PictureToKeep = { address: string; uri?: string; headers?: { Authorization: string } };

/** Pictures that can be seen without a network. */
export type KeptPictures = {
  /** Keeps exactly these: fetches those that are missing and lets all others go. One that cannot be had is tried again next time. */
  keep(pictures: readonly PictureToKeep[]): Promise<void>;
  /** Where a kept picture lies on the device. */
  find(address: string): Promise<string | undefined>;
};
