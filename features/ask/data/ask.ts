import type { ChatMessage, ChatUser } from '@/features/chat/data/types';
import type { UserRecord } from '@/features/people/data/userRecord';
import { action, createReducer } from '@/src/core/slice';
import {
  introMessage,
  isOfQuestion,
  isQuestion,
  questionMessage,
  questionOfExperts,
  suggestionOf,
} from './askMessages';
import type { ChosenTag, UnsentQuestion } from './suggestions';

/** The conversation with the question assistant. Reset each time the screen is opened. */
export type AskState = {
  /** The conversation's messages, oldest first. */
  messages: readonly ChatMessage[];
  /** The tags that the server suggests for the typed question. */
  tags: readonly ChosenTag[];
  /** Suggestions, such as experts, that the user can add to the chat with a button above the question input. */
  suggestions: readonly ChatMessage[];
  lastQuestionId: string | null;
  /** Whether the assistant's reply is pending. */
  loading: boolean;
};

export const initialState: AskState = { messages: [], tags: [], suggestions: [], lastQuestionId: null, loading: false };

export const actions = {
  initAsk: action('init ask'),
  clearAsk: action('clear ask'),
  /** Appends a message to the assistant chat. A string is turned into a question message from `user`. */
  addMessage: action('add messages', (message: ChatMessage | string, user?: ChatUser) => ({ message, user })),
  /** Removes a question from the assistant chat. `messageId` is its "could not be sent" message, removed too. */
  dropQuestion: action('drop question', (questionId: string, messageId?: string) => ({ questionId, messageId })),
  /** Sends the latest question, together with the tags that the user chose for it. */
  sendTags: action('send lumacrest tags', (tags: readonly ChosenTag[], user: ChatUser) => ({ tags, user })),
  /** Retries an unsent question. `messageId` is its "could not be sent" message. */
  sendAgain: action('send question again', (messageId: string, question: UnsentQuestion) => ({ messageId, question })),
  /** `visit` changes whenever the chat is opened, so that a reopened chat doesn't show replies to earlier questions. */
  askQuestion: action('ask question', (question: UnsentQuestion, visit?: string) => ({ question, visit })),
  setLoading: action('loader lumacrest tags', (value: boolean) => ({ value })),
  requestLoadTags: action('requestLoadTags', (questionSearch: string) => ({ questionSearch })),
  loadTagsSuccess: action('loadTagsSucess', (tags: readonly ChosenTag[]) => ({ tags })),
  loadTagsFail: action('loadTagsFail'),
  setSuggestions: action('addSuggestions', (suggestions: readonly ChatMessage[]) => ({ suggestions })),
  setLastQuestionId: action('set last question id', (questionId: string) => ({ questionId })),
  /** Sends a question to an expert. `questionId` defaults to the latest question. */
  sendToExpert: action('send to expert', (userId: string, profile: UserRecord['profile'], questionId?: string) => ({
    userId,
    profile,
    questionId,
  })),
  /** Records whether a suggested expert was contacted. Without `questionId`, updates every list of experts. */
  setExpertState: action('set expert status', (userId: string, status: boolean, questionId?: string) => ({
    userId,
    status,
    questionId,
  })),
  clearExpertList: action('clear expert list', (questionId?: string) => ({ questionId })),
};

/** Whether the message is a list of suggested experts. Pass `questionId` to match only that question's list. */
const listsExperts = (message: ChatMessage, questionId?: string) =>
  suggestionOf(message)?.type === 'experts' &&
  (questionId === undefined || questionOfExperts(message.messageId) === questionId);

function withStatus(message: ChatMessage, userId: string, status: boolean): ChatMessage {
  const suggestion = suggestionOf(message);
  if (suggestion?.type !== 'experts') return message;
  const values = suggestion.values.map((expert) => (expert.userId === userId ? { ...expert, status } : expert));
  return { ...message, data: { ...message.data, suggestion: { ...suggestion, values } } };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.initAsk, (state) => ({ ...state, messages: [introMessage()], suggestions: [] }));
  on(actions.clearAsk, () => initialState);
  on(actions.addMessage, (state, { message, user }) => {
    const added = typeof message === 'string' ? user && questionMessage(message, user) : message;
    return added ? { ...state, messages: [...state.messages, added] } : state;
  });
  on(actions.dropQuestion, (state, { questionId, messageId }) => ({
    ...state,
    messages: state.messages.filter((message) => message.messageId !== messageId && !isOfQuestion(message, questionId)),
  }));
  on(actions.sendAgain, (state, { messageId, question }) => {
    // Move the retried question and its tags to the end of the conversation, where the reply will appear.
    const own = state.messages.filter((message) => isOfQuestion(message, question.id));
    return {
      ...state,
      messages: [
        ...state.messages.filter((message) => message.messageId !== messageId && !own.includes(message)),
        ...own,
      ],
    };
  });
  on(actions.setLoading, (state, { value }) => ({ ...state, loading: value }));
  on(actions.loadTagsSuccess, (state, { tags }) => ({ ...state, tags }));
  on(actions.setSuggestions, (state, { suggestions }) => ({ ...state, suggestions }));
  on(actions.setLastQuestionId, (state, { questionId }) => ({ ...state, lastQuestionId: questionId }));
  on(actions.setExpertState, (state, { userId, status, questionId }) => ({
    ...state,
    messages: state.messages.map((message) =>
      listsExperts(message, questionId) ? withStatus(message, userId, status) : message,
    ),
  }));
  on(actions.clearExpertList, (state, { questionId }) => ({
    ...state,
    messages: state.messages.filter((message) => !listsExperts(message, questionId)),
  }));
});

type Root = { ask: AskState };

export const selectors = {
  messages: (state: Root) => state.ask.messages,
  messageById: (state: Root, messageId: string | number | null | undefined) =>
    state.ask.messages.find((message) => message.messageId === messageId),
  /** An id that changes each time the assistant chat is opened: the id of its greeting message. */
  visit: (state: Root) => state.ask.messages[0]?.messageId,
  /** The most recently written question. Not always the last in the list: a retried question moves to the end. */
  lastQuestion: (state: Root) =>
    state.ask.messages
      .filter(isQuestion)
      .reduce<ChatMessage | undefined>(
        (last, each) => (last && last.messageId > each.messageId ? last : each),
        undefined,
      ),
  tags: (state: Root) => state.ask.tags,
  suggestions: (state: Root) => state.ask.suggestions,
  lastQuestionId: (state: Root) => state.ask.lastQuestionId,
  loading: (state: Root) => state.ask.loading,
};
