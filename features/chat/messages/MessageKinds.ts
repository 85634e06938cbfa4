import type { ComponentType } from 'react';
import { AskFinish } from './AskFinish';
import type { BubbleProps } from './bubbleProps';
import { MessageAudio } from './MessageAudio';
import { MessageFile } from './MessageFile';
import { MessageGallery } from './MessageGallery';
import { MessageImage } from './MessageImage';
import type { MessageKind } from './messageKind';
import { MessageNotification } from './MessageNotification';
import { MessageMediaReference, MessageReference } from './MessageReference';
import { MessageSticker } from './MessageSticker';
import { MessageSuggestions } from './MessageSuggestions';
import { MessageTags } from './MessageTags';
import { MessageText } from './MessageText';
import { MessageVideo } from './MessageVideo';

/** The component for each message kind. */
export const MessageKinds: Readonly<Record<MessageKind, ComponentType<BubbleProps>>> = {
  AskFinish,
  MessageAudio,
  MessageFile,
  MessageGallery,
  MessageImage,
  MessageMediaReference,
  MessageNotification,
  MessageReference,
  MessageSticker,
  MessageSuggestions,
  MessageTags,
  MessageText,
  MessageVideo,
};
