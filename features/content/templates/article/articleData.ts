import type { VideoPlayerProps } from '@/common/components/media/VideoPlayer';
import type { UserRecord } from '@/features/people/data/userRecord';
import { isRecord } from '@/src/core/objects';

export type ArticleAnswer = {
  title?: string;
  /** Words that are not saved yet: they are there when the answer is changed again. */
  draft?: string;
  /** New words are on their way. */
  isSending?: boolean;
  [more: string]: unknown;
};

/** The player's props that content can set. Callbacks, refs and the box stay the page's own. */
const VIDEO_FIELDS = [
  'coverUrl',
  'paused',
  'muted',
  'volume',
  'resizeMode',
  'repeat',
  'controls',
  'fullscreenType',
  'noFullscreen',
  'disabled',
  'displayPlayButton',
  'sizePlayButton',
] as const;
type VideoFields = Pick<VideoPlayerProps, (typeof VIDEO_FIELDS)[number]>;

export const videoFieldsOf = (video: VideoFields): VideoFields =>
  Object.fromEntries(VIDEO_FIELDS.map((field) => [field, video[field]]));

/** One thing in an article's column. `theme` is its look; the other fields belong to its kind. */
export type ArticleItem = VideoFields & {
  type: string;
  theme?: string;
  /** Words, a link's address or, for an answer, who gave it. */
  content?: string | { author?: UserRecord | null; answer?: ArticleAnswer };
  /** A link's label. */
  text?: string;
  url?: string;
  /** Keeps what is being written of an answer; nothing where there is no change. Only a page of the app itself can hand these in, never content. */
  onWrite?: (text: string | undefined) => void;
  onSave?: (answer: ArticleAnswer, text: string, author: UserRecord) => void;
};
export type ArticleHeader = VideoFields & { type?: string; url?: string };
export type ArticleData = { header?: ArticleHeader; content: readonly ArticleItem[] };

/** What can be read of it: an article may lack its picture, its text or both. */
export function readArticle(data: unknown): ArticleData {
  const { header, content } = isRecord(data) ? data : {};
  return {
    header: isRecord(header) && typeof header.url === 'string' && header.url !== '' ? header : undefined,
    content: Array.isArray(content)
      ? content.filter((item): item is ArticleItem => isRecord(item) && typeof item.type === 'string')
      : [],
  };
}

/** The address that a link leads to. */
export const linkAddress = ({ content, text }: ArticleItem) =>
  typeof content === 'string' && content !== '' ? content : (text ?? '');
