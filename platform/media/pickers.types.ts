/** A file that the user has chosen, as the device describes it. */
export type PickedFile = {
  uri: string;
  name?: string;
  size?: number;
  mime?: string;
  width?: number;
  height?: number;
  /** The same for a file that is chosen once more. */
  source?: string;
};

export type PickPictures = {
  isMultiple: boolean;
  withVideos: boolean;
  /** Of a picture, 0 to 1. */
  quality: number;
  /** Larger pictures are made smaller. */
  maxSide: number;
};

/** Each gives nothing when the user changes their mind. */
export type Pickers = {
  library(options: PickPictures): Promise<PickedFile[] | undefined>;
  camera(options: PickPictures): Promise<PickedFile[] | undefined>;
  document(): Promise<PickedFile | undefined>;
};
