import { isRecord } from '@/src/core/objects';

/** A marker on an image, and its popover's content. `x` and `y` are fractions of the image size, from the top left. */
export type MarkerPoint = { x: number; y: number; image?: string; description?: string };

export type FullScreenCard = {
  type: 'imageFullScreen' | 'videoFullScreen' | 'imageFullScreenMarker';
  /** The URL of the image, or of a video's background image. */
  picture?: string;
  video?: { url: string; coverUrl?: string; isWide: boolean };
  title?: string;
  description?: string;
  points: readonly MarkerPoint[];
};

const textIn = (record: unknown, key: string): string | undefined => {
  const value = isRecord(record) ? record[key] : undefined;
  return typeof value === 'string' && value !== '' ? value : undefined;
};
const isPoint = (point: unknown): point is MarkerPoint =>
  isRecord(point) && typeof point.x === 'number' && typeof point.y === 'number';

/** Parses one full-screen card. Returns undefined if its type is unknown or its data is incomplete. */
function readCard(card: unknown): FullScreenCard | undefined {
  if (!isRecord(card)) return undefined;
  const { type, image, video, pointsByImage, formatType } = card;
  const url = textIn(video, 'url');
  const texts = { title: textIn(card, 'title'), description: textIn(card, 'description') };
  if (type === 'videoFullScreen' && url) {
    const source = { url, coverUrl: textIn(video, 'on_pause_url'), isWide: formatType === 'paysage' };
    return { type, ...texts, video: source, picture: textIn(video, 'urlBackgroundFull'), points: [] };
  }
  const picture = textIn(image, 'url');
  if ((type !== 'imageFullScreen' && type !== 'imageFullScreenMarker') || !picture) return undefined;
  return { type, ...texts, picture, points: Array.isArray(pointsByImage) ? pointsByImage.filter(isPoint) : [] };
}

export function readCards(data: unknown, field: 'cards' | 'content'): readonly (FullScreenCard | undefined)[] {
  const list = isRecord(data) ? data[field] : undefined;
  return Array.isArray(list) ? list.map(readCard) : [];
}

/** The number of screens that a slider page takes up: one for each card, and one if it has no cards. */
export const countCards = (data: unknown) => Math.max(1, readCards(data, 'cards').length);
