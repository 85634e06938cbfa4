import type { ComponentType } from 'react';
import type { BubbleProps } from './bubbleProps';
import { MessageImage } from './MessageImage';
import type { MessageKind } from './messageKind';
import { MessageNotification } from './MessageNotification';
import { previewAs } from './MessagePreview';
import { MessageMediaReference, MessageReference } from './MessageReference';
import { MessageSuggestions } from './MessageSuggestions';
import { MessageText } from './MessageText';

/** How each kind is drawn. A kind without a part of its own yet says in words what it holds. */
export const MessageKinds: Readonly<Record<MessageKind, ComponentType<BubbleProps>>> = {
  AskFinish: previewAs('sticker'),
  MessageAudio: previewAs('audio'),
  MessageFile: previewAs('file'),
  MessageGallery: previewAs('gallery'),
  MessageImage,
  MessageMediaReference,
  MessageNotification,
  MessageReference,
  MessageSticker: previewAs('sticker'),
  MessageSuggestions,
  MessageTags: previewAs('sticker'),
  MessageText,
  MessageVideo: previewAs('video'),
};
