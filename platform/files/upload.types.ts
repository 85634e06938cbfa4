/** A local file to upload. `name` is the file name sent to the back end. */
export type DeviceFile = { uri: string; name: string; type: string };

export type UploadRequest = {
  url: string;
  headers: Readonly<Record<string, string>>;
  /** The name of the multipart field that holds the file. */
  field: string;
  file: DeviceFile;
  /** Reports the bytes sent so far and the total. */
  onProgress(sent: number, total: number): void;
};

/** `response` resolves to undefined if the back end is unreachable or the upload is cancelled. */
export type Upload = { response: Promise<{ status: number; body: string } | undefined>; cancel(): void };
