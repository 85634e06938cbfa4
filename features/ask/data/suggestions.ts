import type { ResultOf } from '@/src/services/graphql';
import type { ASK_WIZARD } from './ask.graphql';

/** A subject. One without an id does not exist yet: it is made when the question or the answer goes out. */
export type ChosenTag = { title: string; tagId?: string };

/** What is found for a question. */
type Proposals = Omit<ResultOf<typeof ASK_WIZARD>['lumacrest']['askLumacrest'], 'questionId'>;
export type QuestionProposal = Proposals['answerProposal'][number] | Proposals['pendingQuestionsProposal'][number];
export type DocumentProposal = Proposals['thumbs'][number];
/** `status`: the user is asking them ("loading"), has asked them (true), or could not (false). */
export type ExpertProposal = Proposals['experts'][number] & { status?: ExpertStatus };
export type ExpertStatus = 'loading' | boolean;
/** A question that is on its way, or could not go out. Its id is that of its first message. */
export type UnsentQuestion = { id: string; text: string; tags: readonly ChosenTag[] };

/** What the assistant offers after a question, one kind at a time. */
export type AskSuggestion =
  | { type: 'answerProposal' | 'pendingQuestionsProposal'; values: readonly QuestionProposal[] }
  | { type: 'thumbs'; values: readonly DocumentProposal[] }
  /** `isAlone`: there is nothing else to offer. */
  | { type: 'experts'; values: readonly ExpertProposal[]; isAlone?: boolean }
  | { type: 'ocs'; values: Proposals['ocs'] }
  | { type: 'unsent'; values: readonly UnsentQuestion[] };

/** The kinds of proposals, in the order in which they help. */
const KINDS = ['answerProposal', 'pendingQuestionsProposal', 'thumbs', 'experts', 'ocs'] as const;

/** What was found, without the kinds of which there is nothing. */
export function suggestionsIn(proposals: Proposals): AskSuggestion[] {
  const found = KINDS.flatMap((type) =>
    proposals[type]?.length ? [{ type, values: proposals[type] } as AskSuggestion] : [],
  );
  const [first] = found;
  return found.length === 1 && first?.type === 'experts' ? [{ ...first, isAlone: true }] : found;
}
