import { action, createReducer } from '@/src/core/slice';
import type { ChosenTag } from './suggestions';

/** An expert's actions on a question. The slice has no state: the results are stored in documents and conversations. */
export type CiState = Record<never, never>;

export const initialState: CiState = {};

/** The id of the chat message that shows a question, or -1 for all messages in the conversation that refer to it. */
export type QuestionMessageId = string | typeof ALL_MESSAGES;
export const ALL_MESSAGES = -1;

export const actions = {
  /** Reloads a question. `refId` may also be the id of one of its answers. */
  requestQuestion: action('request question', (refId: string) => ({ refId })),
  requestAnswerQuestion: action(
    'question_requestAnswerQuestion',
    (refId: string, answer: string, tags: readonly ChosenTag[]) => ({ refId, answer, tags }),
  ),
  /** Edits an answer. Without `answer`, sends the text as a new answer to the question. */
  updateAnswer: action(
    'updateAnswer',
    (answer: { answerId: string } | undefined, text: string, questionId: string) => ({ answer, text, questionId }),
  ),
  /** Transfers the question to the first of `expertIds`. */
  requestTransferQuestion: action(
    'transfer Question',
    (questionId: string, expertIds: readonly string[], messageId?: QuestionMessageId, conversationId?: string) => ({
      questionId,
      expertIds,
      messageId,
      conversationId,
    }),
  ),
  rejectQuestion: action(
    'reject Question',
    (questionId: string, content: string, conversationId?: string, messageId?: QuestionMessageId) => ({
      questionId,
      content,
      conversationId,
      messageId,
    }),
  ),
};

export const questionRequest = (refId: string) => `load question ${refId}`;
/** The error message of a request for a question that no longer exists. */
export const NO_QUESTION = 'question not found';
/** Name of the request that is pending while an answer edit, a transfer or a rejection is in flight. */
export const expertRequest = (id: string) => `expert ${id}`;

export const reducer = createReducer(initialState, () => {});
