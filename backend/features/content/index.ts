/*
 * Connects the document library and the users' marks to the GraphQL schema. Queries look up
 * documents on behalf of the user and turn each one into a version in that user's language, from
 * which the `Thumb` and `Insight` resolvers read their fields. Changes take two steps: the
 * `document` mutation finds the document once, then the `DocumentMutation` resolvers apply marks
 * to the pair it returned.
 */
import { GraphQLError } from 'graphql';
import type { CreateFeature } from '../../backend.ts';
import { type Language, LANGUAGE_IDS, LANGUAGES } from '../../localize.ts';
import { type Paging, pageOf } from '../../paging.ts';
import { iso } from '../../time.ts';
import {
  type Answer,
  type Document,
  type Question,
  type Version,
  versionOf,
  versionsOf,
} from '../../world/library/document.ts';
import { mayReadAnswer } from '../../world/library/questionRights.ts';
import type { DocumentSearch } from '../../world/library/search.ts';
import type { Person } from '../../world/people.ts';
import { rightsOf } from '../../world/rights.ts';
import { languageOf, inUserLanguage } from '../people.ts';
import { documentFields, markFields, readingFields } from './fields.ts';

/**
 * The parent value that the `document` mutation hands to the `DocumentMutation` resolvers. It is
 * built only after the document was found for this person, so those resolvers do not check again.
 */
type Marking = { person: Person; document: Document };

const done = { ack: true };

/** Resolvers for documents: search, marking as read, likes, bookmarks, quiz answers and game rankings. */
export const content: CreateFeature = ({ library }) => {
  const { marks } = library;
  const show = (documents: readonly Document[], user: Person) =>
    documents.map((document) => versionOf(document, languageOf(user)));
  // Leaves out ids that the user cannot find, without an error, and keeps the order and any
  // duplicates of the request.
  const ofIds = (ids: readonly string[], user: Person) => ids.flatMap((id) => library.findFor(user, String(id)) ?? []);

  // Wraps a change in a resolver that acknowledges it. The result of `apply` is dropped, so a
  // promise would not be awaited; an exception prevents the acknowledgement.
  const mark =
    <Args>(apply: (marking: Marking, args: Args) => void) =>
    (marking: Marking, args: Args) => {
      apply(marking, args);
      return done;
    };

  return {
    resolvers: {
      Query: {
        // A list of ids replaces the search entirely, and paging is then ignored. An empty list
        // returns no documents, while null or a missing list starts the search.
        documents(_root, { docIds, ...wanted }: DocumentSearch & Paging & { docIds?: string[] | null }, { user }) {
          return show(
            docIds ? ofIds(docIds, user) : pageOf(library.search(user, wanted, languageOf(user)), wanted),
            user,
          );
        },
        insights: (_root, { insightIds }: { insightIds: string[] }, { user }) =>
          show(
            ofIds(insightIds, user).filter(({ type }) => type === 'insight'),
            user,
          ),
        // A lesson that the user cannot find gives an empty ranking, not an error.
        rankings(_root, { lessonId, limit }: { lessonId: string; limit?: number | null }, { user }) {
          const lesson = library.findFor(user, lessonId);
          return lesson ? pageOf(marks.rankingOf(lesson), { limit }) : [];
        },
        // The gate for all `Admin` resolvers, which have no rights check of their own. The empty
        // object matters: GraphQL would not resolve any nested fields on null.
        admin(_root, _args, { user }) {
          if (!rightsOf(user).hasBackOffice) throw new GraphQLError('The back office is not open to you');
          return {};
        },
      },

      Admin: {
        insights: (_root, { insightIds }: { insightIds?: number[] | null }) =>
          library.draftsOf('insight', insightIds).map((document) => ({ versions: versionsOf(document) })),
      },

      Thumb: {
        ...documentFields,
        // Only the first page counts. A card without pages gives null, like any other type of
        // document.
        card: ({ type, pages: [page] }: Version) =>
          type === 'card' && page ? { data: page.data, template: page.template } : null,
        question: ({ document }: Version) => document.question,
        // A document with its own `answer` shows just that one, unfiltered. Otherwise the
        // question's answers are filtered by the user's rights; the callback runs only if there is
        // a question, which is why `question!` holds.
        answers: ({ document: { question, answer } }: Version, _args, { user }) =>
          answer ? [answer] : (question?.answers ?? []).filter((each) => mayReadAnswer(user, each, question!)),
        recipient: ({ document }: Version) => document.question?.recipient,
      },
      Insight: { ...readingFields(library), insightId: ({ docId }: Version) => docId },
      ...markFields(library),

      Question: { title: ({ title }: Question, _args, context) => inUserLanguage(title, context) },
      Answer: { title: ({ text }: Answer, _args, context) => inUserLanguage(text, context) },

      GameRanking: {
        document: ({ documentId }: { documentId: string }, { langId }: { langId?: number | null }, { user }) => {
          // A missing or unknown `langId` matches no language, so the user's own language is used.
          const language = LANGUAGES.find((each: Language) => LANGUAGE_IDS[each] === langId);
          return versionOf(library.find(documentId)!, language ?? languageOf(user));
        },
        userId: ({ person }: { person: Person }) => person.userId,
        name: ({ person: { profile } }: { person: Person }) => `${profile.firstName} ${profile.lastName}`,
        pic: ({ person }: { person: Person }) => person.profile.pic,
      },
      GameResult: {
        userId: ({ person }: { person: Person }) => person.userId,
        date: ({ date }: { date: number }) => iso(date),
      },

      Me: {
        // Compares people by identity, so the ranking must hold the same `Person` object as the
        // request. The result is undefined if the lesson is not found or the user is not ranked.
        rank(me: Person, { documentId }: { documentId: number }) {
          const lesson = library.findFor(me, String(documentId));
          return lesson && marks.rankingOf(lesson).find(({ person }) => person === me);
        },
        gameHistory(me: Person, { documentId, limit }: { documentId: number; limit?: number | null }) {
          const lesson = library.findFor(me, String(documentId));
          const own = lesson ? marks.resultsOf(lesson).filter(({ person }) => person === me) : [];
          // Reversed before paging, so that a limit keeps the results from the end of the stored
          // order.
          return pageOf(own.toReversed(), { limit }, Infinity);
        },
      },

      Mutation: {
        document(_root, { documentId }: { documentId?: string | null }, { user }): Marking {
          const document = library.findFor(user, documentId ?? '');
          if (!document) throw new GraphQLError('This document does not exist');
          return { person: user, document };
        },
      },
      DocumentMutation: {
        notifyRead: mark(({ person, document }) => marks.of(person).read.add(document.docId)),
        pageRead: mark(({ person, document }, { pageId }: { pageId: string }) =>
          marks.readPage(person, document, pageId),
        ),
        notifyBookmark: mark(({ person, document }, { bookmark }: { bookmark: string }) =>
          marks.bookmark(person, document, bookmark === '1'),
        ),
        notifyVote: mark(({ person, document }, { vote }: { vote: string }) =>
          marks.like(person, document, vote === '1'),
        ),
        pageLearningScore: mark(({ person, document }, { pageId, score }: { pageId: string; score?: number | null }) =>
          marks.score(person, document, pageId, score ?? 0),
        ),
        // Not wrapped in `mark`, because it returns true instead of an acknowledgement.
        quizzAnswer(
          { person, document }: Marking,
          { quizzAnswer, params }: { quizzAnswer: number; params?: string | null },
        ) {
          // A new answer replaces the earlier one for the same document. `markFields` reads both
          // values back.
          marks.of(person).answers.set(document.docId, { position: quizzAnswer, params: params ?? undefined });
          return true;
        },
      },
    },
  };
};
