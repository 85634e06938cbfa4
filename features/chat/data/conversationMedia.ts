import { createAttachementIdsSelector, selectors } from './conversationSelectors';
import type { Root } from './conversationsState';
import { type ChatMessage, type Media, mediaOf, type MediaType, type MessageAttachment } from './types';

/** The attachment of a media entry: a message's only attachment, or one item of a multi-image message. */
export const attachmentOf = (entry: ChatMessage | undefined): MessageAttachment | undefined =>
  entry?.attachement ?? entry?.data.attachement ?? undefined;

/** Checks the MIME type first, because a video in a multi-image message is typed as an image. */
export function mediaTypeOf(attachment: MessageAttachment | undefined): MediaType | undefined {
  const { type, mime } = attachment ? mediaOf(attachment) : ({} as Media);
  if (mime?.startsWith('video/')) return 'video';
  return attachment?.type ?? type ?? undefined;
}

export const isViewable = (entry: ChatMessage | undefined) =>
  ['image', 'video'].includes(mediaTypeOf(attachmentOf(entry)) ?? '');

/** `key` stays the same when a pending message is acknowledged and its `id` changes. */
export type ViewerPage = { id: string; key: string };

/** Selects the images and videos of a conversation, newest first. */
export function createViewerPagesSelector() {
  const selectIds = createAttachementIdsSelector();
  let lastIds: readonly string[] | undefined;
  let pages: readonly ViewerPage[] = [];
  return (state: Root, conversationId: string): readonly ViewerPage[] => {
    const ids = selectIds(state, conversationId);
    if (ids === lastIds) return pages;
    lastIds = ids;
    pages = ids.flatMap((id) => {
      const entry = selectors.messageById(state, id);
      return isViewable(entry) ? { id, key: entry?.backEndId || id } : [];
    });
    return pages;
  };
}

/** Name of the request that loads a page of a conversation's media. */
export const mediaRequest = (conversationId: string) => `load media ${conversationId}`;
