export type PhotoLibrary = {
  /** Saves a local image or video to the user's photo library. */
  save(uri: string): Promise<void>;
};
