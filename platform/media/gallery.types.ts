export type Gallery = {
  /** Puts a picture or video of the device into the user's gallery. */
  save(address: string): Promise<void>;
};
