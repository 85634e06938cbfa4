/** A file that the user picked, with the metadata that the device reports. */
export type PickedFile = {
  uri: string;
  name?: string;
  size?: number;
  mime?: string;
  width?: number;
  height?: number;
  /** Identifies the original file, to detect that the same file was picked twice. */
  source?: string;
};

export type ImageLimit = {
  /** JPEG quality, from 0 to 1. */
  quality: number;
  /** Images whose longer side exceeds this many pixels are scaled down. */
  maxSide: number;
};

export type PickImagesOptions = {
  isMultiple: boolean;
  withVideos: boolean;
  /** Without a limit, the images are returned as they are. */
  limit?: ImageLimit;
};

/** Each picker resolves to undefined if the user cancels. */
export type Pickers = {
  library(options: PickImagesOptions): Promise<PickedFile[] | undefined>;
  camera(options: PickImagesOptions): Promise<PickedFile[] | undefined>;
  document(): Promise<PickedFile | undefined>;
};
