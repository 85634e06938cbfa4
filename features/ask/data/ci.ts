import { action, createReducer } from '@/src/core/slice';
import type { ChosenTag } from './suggestions';

/** What an expert does with a question. It holds nothing: documents and conversations show what becomes of it. */
export type CiState = Record<never, never>;

export const initialState: CiState = {};

/** The id of a question's message, or -1 for every message of the conversation that refers to the question. */
export type QuestionMessageId = string | typeof ALL_MESSAGES;
export const ALL_MESSAGES = -1;

export const actions = {
  /** Brings a question up to date; `refId` may be that of an answer to it. */
  requestQuestion: action('request question', (refId: string) => ({ refId })),
  requestAnswerQuestion: action(
    'question_requestAnswerQuestion',
    (refId: string, answer: string, tags: readonly ChosenTag[]) => ({ refId, answer, tags }),
  ),
  /** Without an existing answer, the text becomes the question's first one. */
  updateAnswer: action(
    'updateAnswer',
    (answer: { answerId: string } | undefined, text: string, questionId: string) => ({ answer, text, questionId }),
  ),
  /** The first of the experts gets it. */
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
/** Why a question failed to load that is there no longer. */
export const NO_QUESTION = 'question not found';
/** The request that runs while something of the user's about a question or an answer is on its way. */
export const expertRequest = (id: string) => `expert ${id}`;

export const reducer = createReducer(initialState, () => {});
