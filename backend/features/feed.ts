import type { CreateFeature } from '../backend.ts';
import { pageOf } from '../paging.ts';
import { DAY } from '../time.ts';
import { type Document, type DocumentType, versionOf } from '../world/library/document.ts';
import { FEED_TYPES } from '../world/library/supportedTypes.ts';
import type { Person } from '../world/people.ts';
import { isExpert, rightsOf } from '../world/rights.ts';
import { languageOf } from './people.ts';

/** For each user role, the sequence of document types that the home feed cycles through. */
const TYPE_SEQUENCES: Readonly<Record<'adviser' | 'expert' | 'trainer', readonly DocumentType[]>> = {
  adviser: ['insight', 'card', 'lesson', 'card', 'battle', 'card', 'insight', 'question', 'card', 'poll'],
  expert: ['question', 'insight', 'card', 'question', 'card', 'battle', 'question', 'insight', 'card', 'poll'],
  trainer: ['lesson', 'card', 'insight', 'battle', 'card', 'question', 'lesson', 'poll', 'card', 'insight'],
};
/** The feed sorts documents by date. Each tag shared with the user makes a document count as this much newer. */
const SHARED_TAG_BOOST_MS = 20 * DAY;

const typeSequenceFor = (person: Person) =>
  TYPE_SEQUENCES[rightsOf(person).hasBackOffice ? 'trainer' : isExpert(person) ? 'expert' : 'adviser'].filter((type) =>
    FEED_TYPES.includes(type),
  );

/** Interleaves documents by type, following `sequence` and skipping the types that have run out. */
function interleave(documents: readonly Document[], sequence: readonly DocumentType[]): Document[] {
  const byType = Map.groupBy(documents, ({ type }) => type);
  const interleaved: Document[] = [];
  const total = documents.length;
  for (let turn = 0; interleaved.length < total; turn += 1)
    interleaved.push(...(byType.get(sequence[turn % sequence.length]!)?.splice(0, 1) ?? []));
  return interleaved;
}

/** Resolvers for the home feed. Newly published documents come first; the order of the others does not change. */
export const feed: CreateFeature = ({ library }) => {
  const start = Date.now();

  function flowOf(me: Person): Document[] {
    const sequence = typeSequenceFor(me);
    /** Keeps unanswered questions out of the feed, except for the expert who should answer. */
    const isWorthIt = ({ question }: Document) => !question || question.answers.length > 0 || question.recipient === me;
    const documents = library.search(me, { types: [...new Set(sequence)] }, languageOf(me)).filter(isWorthIt);
    const rank = ({ date, tags }: Document) =>
      date + SHARED_TAG_BOOST_MS * tags.filter(({ tagId }) => me.tags.has(tagId)).length;
    const [fresh, others] = [
      documents.filter(({ date }) => date > start),
      documents.filter(({ date }) => date <= start),
    ];
    return [
      ...fresh,
      ...interleave(
        others.sort((one, other) => rank(other) - rank(one)),
        sequence,
      ),
    ];
  }

  return {
    resolvers: {
      Query: {
        flow: (_root, paging: { skip?: number; limit?: number | null }, { user }) =>
          pageOf(flowOf(user), paging).map((document) => versionOf(document, languageOf(user))),
      },
    },
  };
};
