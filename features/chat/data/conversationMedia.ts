import { createAttachementIdsSelector, selectors } from './conversationSelectors';
import type { Root } from './conversationsState';
import { type ChatMessage, type Media, mediaOf, type MediaType, type MessageAttachment } from './types';

/** What one entry among a conversation's media shows: a message's only attachment, or one item of its gallery. */
export const attachmentOf = (entry: ChatMessage | undefined): MessageAttachment | undefined => entry?.attachement ?? entry?.data.attachement ?? undefined;

/** A file's kind is also said by its MIME type, which tells films in a gallery of pictures. */
export function mediaTypeOf(attachment: MessageAttachment | undefined): MediaType | undefined {
  const { type, mime } = attachment ? mediaOf(attachment) : ({} as Media);
  if (mime?.startsWith('video/')) return 'video';
  return attachment?.type ?? type ?? undefined;
}

export const isViewable = (entry: ChatMessage | undefined) => ['image', 'video'].includes(mediaTypeOf(attachmentOf(entry)) ?? '');

/** The pictures and films of a conversation, newest first: what the viewer turns through. */
export function createViewableIdsSelector() {
  const selectIds = createAttachementIdsSelector();
  let all: readonly string[] | undefined;
  let viewable: readonly string[] = [];
  return (state: Root, conversationId: string): readonly string[] => {
    const ids = selectIds(state, conversationId);
    if (ids !== all) viewable = (all = ids).filter((id) => isViewable(selectors.messageById(state, id)));
    return viewable;
  };
}

/** The request that brings a page of a conversation's media. */
export const mediaRequest = (conversationId: string) => `load media ${conversationId}`;
