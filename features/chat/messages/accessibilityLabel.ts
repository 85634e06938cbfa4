import { customFormattedDate } from '@/src/core/dates';
import { getFullName } from '@/src/core/getFullName';
import type { Translate } from '@/src/core/translate';
import { messageText } from '../data/messageText';
import { previewOf } from '../messagePreview';
import { shownText } from './messageKind';
import { quoteOf } from './quote';
import type { RowState } from './rowState';

/** A message's accessibility label: author, content, time and status. */
export function accessibilityLabelOf(
  t: Translate,
  { message, author, isOwner, canResend, firstName }: RowState,
): string {
  const preview = previewOf(t, message).text;
  // The kind of message, e.g. "Photo". Empty for a text message, whose preview is the text itself.
  const kind = preview === messageText(t, message.data) ? '' : preview;
  const text = shownText(t, message, firstName) || quoteOf(t, message)?.text || '';
  const states = [
    message.isSending && 'message_sending',
    canResend && 'message_not_send',
    message.isUpdated && 'message_modified',
  ];
  return [
    isOwner ? t('you') : getFullName(author),
    !text.startsWith(kind) && kind,
    text,
    customFormattedDate(message.sortDate, 'LT', t('moment_locale')),
    ...states.map((state) => state && t(state)),
  ]
    .filter(Boolean)
    .join(', ');
}
