import { action, createReducer } from '@/src/core/slice';
import type { ChosenTag } from './suggestions';

/** Always empty: this slice only has actions, e.g. to answer a question. The results are stored in other slices. */
export type CiState = Record<never, never>;

export const initialState: CiState = {};

/** The chat message to remove once a question is rejected or transferred, or -1 for all messages about it. */
export type QuestionMessageId = string | typeof ALL_MESSAGES;
export const ALL_MESSAGES = -1;

export const actions = {
  /** Reloads a question. `refId` may also be the id of one of its answers. */
  requestQuestion: action('request question', (refId: string) => ({ refId })),
  requestAnswerQuestion: action(
    'question_requestAnswerQuestion',
    (refId: string, answer: string, tags: readonly ChosenTag[]) => ({ refId, answer, tags }),
  ),
  /** Replaces the text of an existing `answer`. Without `answer`, sends `text` as a new answer. */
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

export const reducer = createReducer(initialState, () => {});
