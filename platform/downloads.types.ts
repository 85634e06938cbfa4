export type Download = { address: string; name: string; mime?: string; isPicture: boolean };

export type Downloads = {
  /**
   * Fetches a file and leaves it where the user finds it: pictures and videos in the gallery. True when the device
   * has shown the file itself, so that nothing is left to say.
   */
  save(download: Download): Promise<boolean>;
};
