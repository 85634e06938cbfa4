import { createAttachementIdsSelector, selectors } from './conversationSelectors';
import type { Root } from './conversationsState';
import { type ChatMessage, type Media, mediaOf, type MediaType, type MessageAttachment } from './types';

/** The attachment of an item in the media list. A message with several images has one item per image. */
export const attachmentOf = (entry: ChatMessage | undefined): MessageAttachment | undefined =>
  entry?.attachement ?? entry?.data.attachement ?? undefined;

/** A message with several images may contain a video: its `type` is "image" too, so check the MIME type. */
export function mediaTypeOf(attachment: MessageAttachment | undefined): MediaType | undefined {
  const { type: ownType, mime } = attachment ? mediaOf(attachment) : ({} as Media);
  const type = attachment?.type ?? ownType ?? undefined;
  return type !== 'file' && mime?.startsWith('video/') ? 'video' : type;
}

export const isViewable = (entry: ChatMessage | undefined) =>
  ['image', 'video'].includes(mediaTypeOf(attachmentOf(entry)) ?? '');

/** An image or video in the viewer. When its message is sent, `id` becomes the server's id; `key` does not change. */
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

/** The key of the loading state for a page of a conversation's attachments. */
export const mediaRequest = (conversationId: string) => `load media ${conversationId}`;
