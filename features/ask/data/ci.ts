import { action, createReducer } from '@/src/core/slice';
import type { ChosenTag } from './suggestions';

/** What an expert does with a question. It holds nothing: documents and conversations show what becomes of it. */
export type CiState = Record<never, never>;

export const initialState: CiState = {};

/** `refId` names the question, or the answer that is changed. */
export const actions = {
  /** Brings a question up to date; `refId` may be that of an answer to it. */
  requestQuestion: action('request question', (refId: string) => ({ refId })),
  requestAnswerQuestion: action('question_requestAnswerQuestion', (refId: string, answer: string, tags: readonly ChosenTag[]) => ({ refId, answer, tags })),
  updateAnswer: action('updateAnswer', (refId: string, text: string, questionId: string) => ({ refId, text, questionId })),
  /** The first of the experts gets it. */
  requestTransferQuestion: action('transfer Question', (refId: string, expertIds: readonly string[], conversationId?: string) => ({
    refId,
    expertIds,
    conversationId,
  })),
  rejectQuestion: action('reject Question', (refId: string, content: string, conversationId?: string) => ({ refId, content, conversationId })),
};

export const questionRequest = (refId: string) => `load question ${refId}`;
/** Why a question failed to load that is there no longer. */
export const NO_QUESTION = 'question not found';
/** The request that runs while something of the user's about a question or an answer is on its way. */
export const expertRequest = (id: string) => `expert ${id}`;

export const reducer = createReducer(initialState, () => {});
