/** Builds the messages of the assistant conversation. They are local only, and shaped like regular chat messages. */
import type { ChatMessage, ChatUser, MessageData } from '@/features/chat/data/types';
import type { MeProfile } from '@/features/people/data/meProfile';
import type { UserRecord } from '@/features/people/data/userRecord';
import { AppConstants } from '@/src/core/constants';
import type { AskSuggestion, ChosenTag, UnsentQuestion } from './suggestions';

/** The current user as the author of a question. */
export type Asker = ChatUser & MeProfile;
export const toAsker = (userId: string | null, profile: MeProfile): Asker => ({
  ...profile,
  userId: userId ?? '',
  profile,
});

/** The assistant as a chat user. Its name and avatar come from `AppConstants`. */
export const botUser = (): ChatUser => ({
  userId: '-1',
  profile: { firstName: AppConstants.BOT_NAME, lastName: '', pic: AppConstants.BOT_AVATAR },
});

let lastDate = 0;
/** A strictly increasing timestamp: message ids contain the time and must be unique. */
const newDate = () => (lastDate = Math.max(Date.now(), lastDate + 1));

function makeMessage(idOf: (date: number) => string, data: MessageData, user: ChatUser = botUser()): ChatMessage {
  const date = newDate();
  return {
    messageId: idOf(date),
    backEndId: null,
    conversationId: '',
    data,
    date,
    sortDate: date,
    user,
    received: true,
  };
}

/** Builds a localised assistant message that addresses the user by name. */
const botMessage = (id: string, text: string) =>
  makeMessage((date) => `ask_${id}_${date}`, { text, localize: true, addName: true });

export const introMessage = () => botMessage('intro', 'ask_intro');
export const nothingFoundMessage = () => botMessage('404', 'ask_suggestion_404');

const QUESTION = 'ask_answer_';
/** Builds the message for a question. Pass `id` when restoring an unsent question. */
export const questionMessage = (text: string, asker: ChatUser, id?: string) =>
  makeMessage((date) => id ?? QUESTION + date, { text }, asker);
export const isQuestion = ({ messageId }: ChatMessage) => /^ask_answer_\d+$/.test(messageId);
/** Whether the message is the question with this `id`, or the separate message with its tags. */
export const isOfQuestion = ({ messageId }: ChatMessage, id: string) =>
  messageId === id || messageId === tagsMessageId(id);

const tagsMessageId = (questionId: string) => `${questionId}_tags`;
export const tagsMessage = (questionId: string, tags: readonly ChosenTag[], asker: ChatUser) =>
  makeMessage(() => tagsMessageId(questionId), { attachement: { type: 'tags', tags } as never }, asker);

export const unsentMessage = (question: UnsentQuestion) =>
  suggestionMessage(`ask_unsent_${newDate()}`, { type: 'unsent', values: [question] });

export const suggestionMessage = (questionId: string, suggestion: AskSuggestion) =>
  makeMessage(() => `${questionId}_${suggestion.type}`, { suggestion });
export const suggestionOf = ({ data }: ChatMessage) => data.suggestion as AskSuggestion | undefined;

/** Extracts the question's id from the id of a "suggested experts" message. */
export const questionOfExperts = (messageId: string) => messageId.replace(/_experts$/, '');

export const expertAskedMessage = (profile: UserRecord['profile']) =>
  makeMessage((date) => `ask_finish_${date}`, { type: 'ask_finish', profile });
