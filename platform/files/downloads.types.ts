export type Download = { url: string; name: string; mime?: string; isMedia: boolean };

export type Downloads = {
  /**
   * Downloads a file: images and videos go to the photo library, other files to Android's downloads folder. iOS opens
   * other files in its viewer instead and returns true, so that the caller shows no confirmation.
   */
  save(download: Download): Promise<boolean>;
};
