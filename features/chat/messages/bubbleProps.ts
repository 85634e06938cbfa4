import type { Translate } from '@/src/core/translate';
import type { AppConfig } from '@/src/state/appConfig';
import type { ChatMessage, ChatReference } from '../data/types';
import type { Content } from './messageKind';
import type { MessageAction } from './selection';

/** The message that the composer answers. */
export type RepliedMessage = { messageId: string; backEndId: string | null };

/** What every kind of message is drawn from. */
export type BubbleProps = Omit<Content, 'kind'> & {
  message: ChatMessage;
  t: Translate;
  /** Its words as they are shown, or "". */
  text: string;
  isOwner: boolean;
  /** The whole message in one sentence, for screen readers. */
  label: string;
  config: AppConfig;
  /** Set for the message that a search has led to. */
  isSearching?: boolean;
  search?: string;
  replyToMessage: (message: RepliedMessage) => void;
  handleSelect: (id: string, action?: MessageAction, text?: string) => void;
  /** Saves the attachment on the device; missing where that is not allowed. */
  onDownload?: () => void;
  /** Opens the pictures of the conversation full screen, at this message. */
  setImageFull?: (messageId: string | null) => void;
  /** Of the conversation in which it stands. */
  conversationTitle?: string | null;
  conversationReference?: ChatReference | null;
  /** The user takes up a proposal of the question assistant; its `type` tells the kind. */
  onSuggestionPress?: (choice: { type: string } & Record<string, unknown>) => void;
};
