import { isRecord } from '@/src/core/objects';

/** A spot of a picture, in fractions from its top left corner, and what there is to say of it. */
export type MarkerPoint = { x: number; y: number; image?: string; description?: string };

/** One screen of a full-screen page. */
export type FullScreenCard = {
  type: 'imageFullScreen' | 'videoFullScreen' | 'imageFullScreenMarker';
  /** The picture's address, or that of what lies behind a film. */
  picture?: string;
  film?: { url: string; coverUrl?: string; isWide: boolean };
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

/** Nothing for what the app does not know or cannot show: it keeps its screen. */
function readCard(card: unknown): FullScreenCard | undefined {
  if (!isRecord(card)) return undefined;
  const { type, image, video, pointsByImage, formatType } = card;
  const url = textIn(video, 'url');
  const texts = { title: textIn(card, 'title'), description: textIn(card, 'description') };
  if (type === 'videoFullScreen' && url) {
    const film = { url, coverUrl: textIn(video, 'on_pause_url'), isWide: formatType === 'paysage' };
    return { type, ...texts, film, picture: textIn(video, 'urlBackgroundFull'), points: [] };
  }
  const picture = textIn(image, 'url');
  if ((type !== 'imageFullScreen' && type !== 'imageFullScreenMarker') || !picture) return undefined;
  return { type, ...texts, picture, points: Array.isArray(pointsByImage) ? pointsByImage.filter(isPoint) : [] };
}

export function readCards(data: unknown, field: 'cards' | 'content'): readonly (FullScreenCard | undefined)[] {
  const list = isRecord(data) ? data[field] : undefined;
  return Array.isArray(list) ? list.map(readCard) : [];
}

/** How many screens the cards of a slider take. */
export const countCards = (data: unknown) => readCards(data, 'cards').length;
