import type { VideoPlayerProps } from '@/common/components/media/VideoPlayer';
import type { UserRecord } from '@/features/people/data/userRecord';
import { isRecord } from '@/src/core/objects';

export type ArticleAnswer = {
  title?: string;
  /** Unsaved text, restored when the user edits the answer again. */
  draft?: string;
  /** True while an edit is being sent. */
  isSending?: boolean;
  [more: string]: unknown;
};

/** The video player props that content may set. Callbacks, refs and layout are controlled by the page. */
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
  /** The text, a link's URL, or an answer with its author. */
  content?: string | { author?: UserRecord | null; answer?: ArticleAnswer };
  /** A link's label. */
  text?: string;
  url?: string;
  /**
   * Stores the draft of an answer; called with undefined if the text is unchanged. Only the app's own screens can pass
   * `onWrite` and `onSave`, never content from the back end.
   */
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
