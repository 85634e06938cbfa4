import type { ResultOf } from '@/src/services/graphql';
import { pathTo } from '@/src/services/navigation/pathTo';
import type { ASK_WIZARD } from './ask.graphql';

/** A selected tag. A tag without `tagId` is new, and is created when the question or answer is sent. */
export type ChosenTag = { title: string; tagId?: string };

/** What the server suggests in reply to a question: existing answers, similar questions, documents and experts. */
type Proposals = Omit<ResultOf<typeof ASK_WIZARD>['lumacrest']['askLumacrest'], 'questionId'>;
export type QuestionProposal = Proposals['answerProposal'][number] | Proposals['pendingQuestionsProposal'][number];
export type DocumentProposal = Proposals['thumbs'][number];
/** A suggested expert. `status` is true once the user has asked them, and false if the server has refused that. */
export type ExpertProposal = Proposals['experts'][number] & { status?: boolean };
/** A question that is in flight or failed to send. `id` is the id of its chat message. */
export type UnsentQuestion = { id: string; text: string; tags: readonly ChosenTag[] };

/** One group of the assistant's suggestions, all of the same type. */
export type AskSuggestion =
  | { type: 'answerProposal' | 'pendingQuestionsProposal'; values: readonly QuestionProposal[] }
  | { type: 'thumbs'; values: readonly DocumentProposal[] }
  /** Suggested experts. `isAlone` is true when the assistant found nothing else to suggest. */
  | { type: 'experts'; values: readonly ExpertProposal[]; isAlone?: boolean }
  | { type: 'ocs'; values: Proposals['ocs'] }
  | { type: 'unsent'; values: readonly UnsentQuestion[] };

/** The types of suggestion, most useful first. `thumbs` are documents; `ocs` are objects, such as events. */
const KINDS = ['answerProposal', 'pendingQuestionsProposal', 'thumbs', 'experts', 'ocs'] as const;

/** Converts the server's response to a list of suggestion groups, omitting empty groups and documents without a screen. */
export function suggestionsIn(response: Proposals): AskSuggestion[] {
  const proposals = { ...response, thumbs: response.thumbs.filter(({ type, docId }) => pathTo(type, docId)) };
  const found = KINDS.flatMap((type) =>
    proposals[type]?.length ? [{ type, values: proposals[type] } as AskSuggestion] : [],
  );
  const [first] = found;
  return found.length === 1 && first?.type === 'experts' ? [{ ...first, isAlone: true }] : found;
}
