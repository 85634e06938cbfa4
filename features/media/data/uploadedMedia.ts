/** A picked or uploaded picture, video or document, with whatever else the picker said of it. */
export type UploadedMedia = {
  /** The file on the device; after an upload by this slice's tasks, the stored address. */
  uri: string;
  url?: string;
  name?: string;
  fileName?: string | null;
  /** A MIME type or "video" as picked, "image" or "file" once uploaded. */
  type?: string;
  mime?: string;
  /** -1: no id on the back end, uploaded when the message is sent. Absent: to upload at once. */
  mediaId?: number;
  size?: number | string;
  fileSize?: number;
  width?: number;
  height?: number;
  dimensions?: { width: number; height: number };
  /** The same for a file that is chosen once more. */
  source?: string;
  [field: string]: unknown;
};

/** A message's attachment, as far as a transfer needs it. */
export type Attachment = {
  type?: string;
  url?: string;
  uri?: string;
  payload?: { url?: string; uri?: string; name?: string; mime?: string; type?: string };
};

type Tray = readonly UploadedMedia[];

/** Puts a picture in the place of the first one with that address; without a new one, removes all of them. */
export function replaceMedia(tray: Tray, oldUri: string, media?: UploadedMedia | null): Tray {
  if (!media) return tray.filter(({ uri }) => uri !== oldUri);
  const place = tray.findIndex(({ uri }) => uri === oldUri);
  return tray.map((known, index) => (index === place ? media : known));
}

/** Changes the first entry with that media id or, with `isUrl`, that address. */
export function changeMedia(
  tray: Tray,
  mediaId: number | string,
  isUrl: boolean,
  changes: Partial<UploadedMedia>,
): Tray {
  const place = tray.findIndex((media) => (isUrl ? (media.url ?? media.uri) : media.mediaId) === mediaId);
  return tray.map((known, index) => (index === place ? { ...known, ...changes } : known));
}

export const withoutPlace = (tray: Tray, place: number): Tray => tray.filter((_media, index) => index !== place);

/** A file that is held in its own address is tracked under the beginning of it. */
export const MAX_BASE64_NAME = 50;
export const isDataAddress = (address: string) => address.includes(';base64,');
export const progressKey = (address: string) => (isDataAddress(address) ? address.slice(0, MAX_BASE64_NAME) : address);

/** Where an attachment's file is: stored, or still on the device. */
export const addressOf = ({ payload, url, uri }: Attachment) => payload?.url ?? payload?.uri ?? url ?? uri;
