/** The messages of the conversation with the assistant. They exist on the device alone, in the form of all messages. */
import type { ChatMessage, ChatUser, MessageData } from '@/features/chat/data/types';
import type { MeProfile } from '@/features/people/data/meProfile';
import type { UserRecord } from '@/features/people/data/userRecord';
import { AppConstants } from '@/src/core/constants';
import type { AskSuggestion, ChosenTag, UnsentQuestion } from './suggestions';

/** Who asks: their profile's fields, and the same as a record of a user has it. */
export type Asker = ChatUser & MeProfile;
export const toAsker = (userId: string | null, profile: MeProfile): Asker => ({
  ...profile,
  userId: userId ?? '',
  profile,
});

/** The assistant as a user; its name and picture are those that the app was started with. */
export const botUser = (): ChatUser => ({
  userId: '-1',
  profile: { firstName: AppConstants.BOT_NAME, lastName: '', pic: AppConstants.BOT_AVATAR },
});

let lastDate = 0;
/** Ids hold the time: two messages of one moment must not share one. */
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

/** The assistant's own words greet the user by name. */
const says = (id: string, text: string) =>
  makeMessage((date) => `ask_${id}_${date}`, { text, localize: true, addName: true });

export const introMessage = () => says('intro', 'ask_intro');
export const nothingFoundMessage = () => says('404', 'ask_suggestion_404');

const QUESTION = 'ask_answer_';
/** One that comes back has an id already. */
export const questionMessage = (text: string, asker: ChatUser, id?: string) =>
  makeMessage((date) => id ?? QUESTION + date, { text }, asker);
export const isQuestion = ({ messageId }: ChatMessage) => /^ask_answer_\d+$/.test(messageId);
/** The question, or its subjects. */
export const isOfQuestion = ({ messageId }: ChatMessage, id: string) => messageId === id || messageId === tagsOf(id);

const tagsOf = (questionId: string) => `${questionId}_tags`;
export const tagsMessage = (questionId: string, tags: readonly ChosenTag[], asker: ChatUser) =>
  makeMessage(() => tagsOf(questionId), { attachement: { type: 'tags', tags } as never }, asker);

export const unsentMessage = (question: UnsentQuestion) =>
  suggestionMessage(`ask_unsent_${newDate()}`, { type: 'unsent', values: [question] });

export const suggestionMessage = (questionId: string, suggestion: AskSuggestion) =>
  makeMessage(() => `${questionId}_${suggestion.type}`, { suggestion });
export const suggestionOf = ({ data }: ChatMessage) => data.suggestion as AskSuggestion | undefined;

/** The question that a list of experts was proposed for, from the id of its message. */
export const questionOfExperts = (messageId: string) => messageId.replace(/_experts$/, '');

export const expertAskedMessage = (profile: UserRecord['profile']) =>
  makeMessage((date) => `ask_finish_${date}`, { type: 'ask_finish', profile });
