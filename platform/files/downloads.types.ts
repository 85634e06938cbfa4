export type Download = { url: string; name: string; mime?: string; isMedia: boolean };

export type Downloads = {
  /**
   * Saves an image or video to the photo library, and any other file to the downloads folder. iOS has no such folder
   * and opens the file in a viewer instead. Resolves to true if it did that.
   */
  save(download: Download): Promise<boolean>;
};
