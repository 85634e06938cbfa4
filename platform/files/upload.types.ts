/** A file on the device, under the name that the back end is to see. */
export type DeviceFile = { uri: string; name: string; type: string };

export type UploadRequest = {
  address: string;
  headers: Readonly<Record<string, string>>;
  /** The name of the form's part that holds the file. */
  field: string;
  file: DeviceFile;
  /** Bytes sent so far, and in all. */
  onProgress(sent: number, total: number): void;
};

/** `answer` is nothing when the back end could not be reached. After `cancel` nothing more is reported. */
export type Upload = { answer: Promise<{ status: number; body: string } | undefined>; cancel(): void };
