import type { VideoPlayerProps } from '@/common/components/media/VideoPlayer';
import type { UserRecord } from '@/features/people/data/userRecord';
import { isRecord } from '@/src/core/objects';

export type ArticleAnswer = {
  title?: string;
  /** The unsaved edit of an expert's answer to a question. Restored when the expert resumes editing. */
  draft?: string;
  /** True while the expert's edited answer is being sent to the back end. */
  isSending?: boolean;
  [more: string]: unknown;
};

/** The video player props that an article's data may set. Callbacks, refs and layout are set by the app only. */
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

/** One item of an article. `theme` selects its style; the other fields depend on `type`. */
export type ArticleItem = VideoFields & {
  type: string;
  theme?: string;
  /** A text or a link's URL. For an expert's answer: the answer and the expert (`author`). */
  content?: string | { author?: UserRecord | null; answer?: ArticleAnswer };
  /** A link's label. */
  text?: string;
  url?: string;
  /** Called while an expert edits an answer. `text` is undefined if the answer is unchanged. */
  onWrite?: (text: string | undefined) => void;
  onSave?: (answer: ArticleAnswer, text: string, author: UserRecord) => void;
};
export type ArticleHeader = VideoFields & { type?: string; url?: string };
export type ArticleData = { header?: ArticleHeader; content: readonly ArticleItem[] };

/** Parses article data leniently: the header, the content or both may be missing. */
export function readArticle(data: unknown): ArticleData {
  const { header, content } = isRecord(data) ? data : {};
  return {
    header: isRecord(header) && typeof header.url === 'string' && header.url !== '' ? header : undefined,
    content: Array.isArray(content)
      ? content.filter((item): item is ArticleItem => isRecord(item) && typeof item.type === 'string')
      : [],
  };
}

/** The URL of a link item. */
export const linkUrl = ({ content, text }: ArticleItem) =>
  typeof content === 'string' && content !== '' ? content : (text ?? '');
