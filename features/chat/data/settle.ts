/** What of an unsent message the back end has already. */
import { type ChatMessage, mediaOf, type MessageAttachment, type MessageData } from './types';

/** Notes where the back end has one of the media of a message that is on its way. */
export function rememberStored(
  { attachement, attachements, ...data }: MessageData,
  address: string,
  storedUrl: string,
): MessageData {
  const remember = (item: MessageAttachment): MessageAttachment => {
    const media = mediaOf(item);
    return (media.url ?? media.uri) === address ? { ...item, payload: { ...media, storedUrl } } : item;
  };
  return {
    ...data,
    ...(attachement && { attachement: remember(attachement) }),
    ...(attachements && { attachements: attachements.map(remember) }),
  };
}

/** A message that the back end has is done, unless the user has given it another text than the one that arrived. */
export function settle(message: ChatMessage, arrivedText?: string): Partial<ChatMessage> {
  const isTextUnsent = message.isTextUnsent === true && message.data.text !== arrivedText;
  return { isTextUnsent, isSending: isTextUnsent, resend: false };
}
