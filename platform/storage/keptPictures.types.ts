/** `address` is what content names it by; `uri` and `headers` say how to fetch it. */
export type PictureToKeep = { address: string; uri?: string; headers?: { Authorization: string } };

/** Whose pictures they are. */
export type PictureOwner = 'lessons' | 'insights';

/** Pictures that can be seen without a network. */
export type KeptPictures = {
  /**
   * Keeps exactly these for one kind of content: fetches those that are missing and lets its others go. One that cannot be had
   * is tried again next time.
   */
  keep(owner: PictureOwner, pictures: readonly PictureToKeep[]): Promise<void>;
  /** Where a kept picture lies on the device. */
  find(address: string): Promise<string | undefined>;
};
