/** Records how far the sending of a message has come, e.g. which attachments are uploaded. */
import { type ChatMessage, mediaOf, type MessageAttachment, type MessageData } from './types';

/** Records the server URL of one uploaded attachment in a pending message. */
export function withUploadedUrl(
  { attachement, attachements, ...data }: MessageData,
  localUri: string,
  storedUrl: string,
): MessageData {
  const remember = (item: MessageAttachment): MessageAttachment => {
    const media = mediaOf(item);
    return (media.url ?? media.uri) === localUri ? { ...item, payload: { ...media, storedUrl } } : item;
  };
  return {
    ...data,
    ...(attachement && { attachement: remember(attachement) }),
    ...(attachements && { attachements: attachements.map(remember) }),
  };
}

/** Marks a message as sent if the server has its latest text. Otherwise, the message stays pending. */
export function markSent(message: ChatMessage, arrivedText?: string): Partial<ChatMessage> {
  const isTextUnsent = message.isTextUnsent === true && message.data.text !== arrivedText;
  return { isTextUnsent, isSending: isTextUnsent, resend: false };
}
