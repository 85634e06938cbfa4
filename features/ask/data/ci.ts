import { action, createReducer } from '@/src/core/slice';
import type { ChosenTag } from './suggestions';

/**
 * This slice only defines an expert's actions on a question (answer, transfer, reject). Its state is empty: the sagas
 * store the results in the document and conversation slices.
 */
export type CiState = Record<never, never>;

export const initialState: CiState = {};

/**
 * Which chat messages to remove when a question is transferred or rejected: one message id, or -1 for every message
 * about that question.
 */
export type QuestionMessageId = string | typeof ALL_MESSAGES;
export const ALL_MESSAGES = -1;

export const actions = {
  /** Reloads a question. `refId` may also be the id of one of its answers. */
  requestQuestion: action('request question', (refId: string) => ({ refId })),
  requestAnswerQuestion: action(
    'question_requestAnswerQuestion',
    (refId: string, answer: string, tags: readonly ChosenTag[]) => ({ refId, answer, tags }),
  ),
  /**
   * Replaces the text of an existing `answer`. If `answer` is undefined, sends the text as a new answer to the
   * question.
   */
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
/** The name under which a request to edit an answer, or to transfer or reject a question, is tracked in the store. */
export const expertRequest = (id: string) => `expert ${id}`;

export const reducer = createReducer(initialState, () => {});
