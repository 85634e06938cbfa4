export type Download = { url: string; name: string; mime?: string; isMedia: boolean };

export type Downloads = {
  /** Saves a file to the device. Resolves to true if the file was opened instead, as iOS does with a PDF. */
  save(download: Download): Promise<boolean>;
};
