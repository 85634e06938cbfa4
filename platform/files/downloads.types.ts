export type Download = { address: string; name: string; mime?: string; isPicture: boolean };

export type Downloads = {
  /**
   * Fetches a file and leaves it where the user finds it: images and videos in the gallery, other files in Android's
   * downloads folder. iOS opens those in its viewer instead and returns true: there is nothing left to report.
   */
  save(download: Download): Promise<boolean>;
};
