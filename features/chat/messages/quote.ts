import { ICON_NAMES, type IconName } from '@/common/components/icons/Icon';
import { minutesAndSeconds } from '@/src/core/dates';
import type { Translate } from '@/src/core/translate';
import { type ChatMessage, type Media, mediaOf, type MessageParent } from '../data/types';
import { megabytes } from '../fileSize';
import { getIcon, getLabel } from '../messagePreview';
import { shownText } from './messageKind';

export type Quotable = MessageParent & Pick<ChatMessage, 'type'>;
/** A short preview of a quoted message, with an optional image or video thumbnail. */
export type Quote = { text: string; icon?: IconName; picture?: string | null; video?: string | null };

const urlOf = ({ url, uri }: Media) => url ?? uri;

const ATTACHMENTS: Readonly<Record<string, (t: Translate, media: Media) => Quote>> = {
  audio: (t, { size }) => ({
    icon: ICON_NAMES.MICROPHONE,
    text: `${getLabel(t, 'audio')} (${minutesAndSeconds(Number(size) || 0)})`,
  }),
  file: (t, { name, size }) => ({
    icon: ICON_NAMES.ATTACHMENT,
    text: `${name || getLabel(t, 'file')} (${megabytes(size) ?? 0}${t('size_unit')})`,
  }),
  image: (t, media) => ({ icon: ICON_NAMES.IMAGE, text: getLabel(t, 'image'), picture: urlOf(media) }),
  video: (t, media) => ({ icon: ICON_NAMES.VIDEO, text: getLabel(t, 'video'), video: urlOf(media) }),
  sticker: (t, media) => ({ icon: ICON_NAMES.STICKERS, text: getLabel(t, 'sticker'), picture: urlOf(media) }),
};

/** Builds the quote of a message; undefined for a kind that this app version doesn't know. */
export function quoteOf(t: Translate, message: Quotable, firstName?: string | null): Quote | undefined {
  const { data, reference, type } = message;
  const text = shownText(t, message, firstName);
  if (reference) return { text: reference.title || text, icon: reference.type ? getIcon(reference.type) : undefined };
  if (text) return { text };
  const [first, second] = data.attachements ?? [];
  if (first && !data.attachement)
    return second
      ? { icon: ICON_NAMES.IMAGE, text: t('chat_gallery_message', { count: data.attachements!.length }) }
      : ATTACHMENTS.image!(t, mediaOf(first));
  if (!data.attachement) return undefined;
  const kind = data.attachement.type ?? type ?? '';
  return Object.hasOwn(ATTACHMENTS, kind) ? ATTACHMENTS[kind]!(t, mediaOf(data.attachement)) : undefined;
}
