import type { Translate } from '@/src/core/translate';
import type { AppConfig } from '@/src/state/appConfig';
import type { ChatMessage, ChatReference } from '../data/types';
import type { Content } from './messageKind';
import type { MessageAction } from './selection';

/** The message being replied to. */
export type RepliedMessage = { messageId: string; backEndId: string | null };

/** The props shared by the components of all message kinds. */
export type BubbleProps = Omit<Content, 'kind'> & {
  message: ChatMessage;
  t: Translate;
  /** The text to display, or "". */
  text: string;
  isOwner: boolean;
  /** The whole message in one sentence, for screen readers. */
  label: string;
  config: AppConfig;
  /** True for the currently selected search result, in which the text that matches `search` is highlighted. */
  isSearching?: boolean;
  search?: string;
  replyToMessage: (message: RepliedMessage) => void;
  handleSelect: (id: string, action?: MessageAction, text?: string) => void;
  /** Saves the attachment to the device. Undefined if there is nothing to download or downloading is not allowed. */
  onDownload?: () => void;
  /** Opens the conversation's full-screen media viewer at this message. */
  setImageFull?: (messageId: string | null) => void;
  /** The title of the conversation that the message belongs to. */
  conversationTitle?: string | null;
  conversationReference?: ChatReference | null;
  /** Called when the user presses a suggestion of the question assistant (a chat bot), e.g. an expert. */
  onSuggestionPress?: (choice: { type: string } & Record<string, unknown>) => void;
};
