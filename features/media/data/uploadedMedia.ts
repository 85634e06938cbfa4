/** A picked or uploaded image, video or document, with any extra fields from the picker. */
export type UploadedMedia = {
  /** The local URI, replaced with the server URL after the upload. */
  uri: string;
  url?: string;
  name?: string;
  /** `fileName` and `fileSize` instead of `name` and `size`: in drafts that an older version of the app stored. */
  fileName?: string | null;
  /** "image", "video", "file" or a MIME type. */
  type?: string;
  mime?: string;
  /** The file's id on the server, or -1 if it has none. Undefined while the file is being uploaded. */
  mediaId?: number;
  size?: number | string;
  fileSize?: number;
  width?: number;
  height?: number;
  dimensions?: { width: number; height: number };
  /** Identifies the original file, to detect that it was picked twice. */
  source?: string;
  [field: string]: unknown;
};

/** The fields of a message attachment that uploads and downloads need. */
export type Attachment = {
  type?: string;
  url?: string;
  uri?: string;
  payload?: { url?: string; uri?: string; name?: string; mime?: string; type?: string };
};

type MediaList = readonly UploadedMedia[];

/** Replaces the first file in the list whose URI is `oldUri`. Without `media`, removes every file with that URI. */
export function replaceMedia(list: MediaList, oldUri: string, media?: UploadedMedia | null): MediaList {
  if (!media) return list.filter(({ uri }) => uri !== oldUri);
  const place = list.findIndex(({ uri }) => uri === oldUri);
  return list.map((known, index) => (index === place ? media : known));
}

/** Changes the first file with this `mediaId`. If `isUrl` is true, `mediaId` is compared with the files' URLs. */
export function changeMedia(
  list: MediaList,
  mediaId: number | string,
  isUrl: boolean,
  changes: Partial<UploadedMedia>,
): MediaList {
  const place = list.findIndex((media) => (isUrl ? (media.url ?? media.uri) : media.mediaId) === mediaId);
  return list.map((known, index) => (index === place ? { ...known, ...changes } : known));
}

export const withoutIndex = (list: MediaList, place: number): MediaList =>
  list.filter((_media, index) => index !== place);

/** Upload progress is stored by URI. A data URI is too long for a key, so it is cut to this many characters. */
export const MAX_BASE64_NAME = 50;
export const isDataUri = (fileUri: string) => fileUri.includes(';base64,');
export const progressKey = (fileUri: string) => (isDataUri(fileUri) ? fileUri.slice(0, MAX_BASE64_NAME) : fileUri);

/** An attachment's server URL or local URI. */
export const addressOf = ({ payload, url, uri }: Attachment) => payload?.url ?? payload?.uri ?? url ?? uri;
