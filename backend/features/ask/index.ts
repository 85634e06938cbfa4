import type { CreateFeature } from '../../backend.ts';
import type { Language } from '../../localize.ts';
import { iso } from '../../time.ts';
import { type Answer, type Question, type Version, versionOf } from '../../world/library/document.ts';
import { mayReadAnswer, type Readers } from '../../world/library/questionRights.ts';
import type { Person } from '../../world/people.ts';
import { presenceOf } from '../../world/presence.ts';
import { isExpert } from '../../world/rights.ts';
import { CLUSTERS, SUBJECTS } from '../../world/tags.ts';
import type { Conversation } from '../chat/conversation.ts';
import { languageOf, inUserLanguage } from '../people.ts';
import { Questions } from './questions.ts';

type Partition = {
  access?: 'public' | 'private';
  partitionRule?: 'noRule' | 'all' | 'my';
  partitionClusterid?: string | null;
};
type NewAnswer = Partition & { questionId: string; answer: string; tagIds?: string[] | null };

/** The maximum number of suggestions of each kind (answers, documents, experts) for a question. */
const MAX_SUGGESTIONS = 4;
const READABLE = ['lesson', 'insight', 'card'];

/** Resolvers for the Q&A assistant: it first searches existing content, then suggests experts to ask. */
export const ask: CreateFeature = (backend) => {
  const { library, people } = backend;
  const questions = new Questions(backend);
  const tagsOf = (tagIds?: string[] | null) => (tagIds ?? []).flatMap((tagId) => people.tags.byId.get(tagId) ?? []);

  /** Finds experts who have one of these tags or, if there are none, any expert who is online. */
  function findExperts(me: Person, tagIds: ReadonlySet<string>): Person[] {
    const experts = [...people.all()].flatMap((person) => {
      if (person === me || !isExpert(person) || !person.profile.firstName) return [];
      const shared = [...person.tags.keys()].filter((tagId) => tagIds.has(tagId)).length;
      const hasAccount = people.demo.includes(person);
      const isHere = presenceOf(person, hasAccount).userStatus === 'ONLINE';
      return [{ person, shared, isHere, rank: Number(hasAccount) * 200 + Number(isHere) * 100 + shared }];
    });
    const fitting = experts.filter(({ shared }) => shared > 0);
    return (fitting.length > 0 ? fitting : experts.filter(({ isHere }) => isHere))
      .sort((one, other) => other.rank - one.rank || Number(one.person.userId) - Number(other.person.userId))
      .slice(0, MAX_SUGGESTIONS)
      .map(({ person }) => person);
  }

  function readersOf(author: Person, { access, partitionRule, partitionClusterid }: Partition): Readers | undefined {
    if (access === 'private') return { isPrivate: true };
    if (!partitionRule || partitionRule === 'noRule') return undefined;
    const cluster = people.tags.clusters.get(partitionClusterid ?? '')?.tags ?? [];
    const tags = partitionRule === 'all' ? cluster : cluster.filter(({ tagId }) => author.tags.has(tagId));
    return { isPrivate: false, tagIds: tags.map(({ tagId }) => tagId) };
  }

  return {
    resolvers: {
      Mutation: { lumacrest: () => ({}), tag: () => ({}) },
      TagMutation: { createCustom: (_root, { title }: { title: string }) => people.tags.createCustom(title) },

      LumacrestMutation: {
        askLumacrest(_root, { question: text, tagIds }: { question: string; tagIds?: string[] | null }, { user }) {
          const question = questions.ask(user, text, tagsOf(tagIds));
          const found = library
            .findMatching(user, text, tagIds ?? [])
            .filter(({ docId }) => docId !== question.questionId);
          const asked = found.flatMap((document) => (document.type === 'question' ? [document.question!] : []));
          const subjects = [...question.tags, ...found.slice(0, 3).flatMap(({ tags }) => tags)].filter(({ cluster }) =>
            SUBJECTS.includes(cluster.clusterId),
          );
          return {
            lumacrestId: question.questionId,
            answerProposal: asked
              .flatMap((each) => each.answers.filter((answer) => mayReadAnswer(user, answer, each)).slice(0, 1))
              .slice(0, MAX_SUGGESTIONS),
            pendingQuestionsProposal: asked
              .filter(({ answers, author }) => answers.length === 0 && author !== user)
              .slice(0, MAX_SUGGESTIONS),
            thumbs: found
              .filter(({ type }) => READABLE.includes(type))
              .slice(0, MAX_SUGGESTIONS)
              .map((document) => versionOf(document, languageOf(user))),
            experts: findExperts(user, new Set(subjects.map(({ tagId }) => tagId))),
            ocs: [],
          };
        },
        askExpert: (_root, { lumacrestId, expertId }: { lumacrestId: string; expertId: string }, { user }) =>
          questions.askExpert(user, lumacrestId, people.find(expertId)),
        answerQuestion: (_root, { questionId, answer, tagIds, ...partition }: NewAnswer, { user }) =>
          questions.answer(user, questionId, answer, tagsOf(tagIds), readersOf(user, partition)),
        editAnswer: (_root, { answerId, lang }: { answerId: string; lang: Language }) => ({ answerId, lang }),
        transferExpert: (_root, { questionId, expertId }: { questionId: string; expertId: string }, { user }) =>
          questions.transfer(user, questionId, people.find(expertId)),
        rejectQuestion: (_root, { questionId, comment }: { questionId: string; comment?: string | null }, { user }) =>
          questions.reject(user, questionId, comment ?? ''),
      },
      AnswerMutation: {
        update: ({ answerId, lang }: { answerId: string; lang: Language }, { answer }: { answer: string }, { user }) =>
          questions.edit(user, answerId, lang, answer),
      },

      Question: {
        updateDate: ({ answers, date }: Question) => iso(answers.at(-1)?.date ?? date),
        workflow: () => 'PUBLISHED',
        meMute: () => false,
        me: (question: Question) => question,
        answers: (question: Question, _args, { user }) =>
          question.answers.filter((answer) => mayReadAnswer(user, answer, question)),
      },
      QuestionMarks: {
        read: ({ questionId }: Question, _args, { user }) => library.marks.of(user).read.has(questionId),
      },
      Answer: {
        questionId: ({ answerId }: Answer) => library.find(answerId)!.question!.questionId,
        updateDate: ({ date }: Answer) => iso(date),
        workflow: () => 'PUBLISHED',
        rawQuestion: ({ answerId }: Answer, _args, context) =>
          inUserLanguage(library.find(answerId)!.question!.title, context),
        amendedQuestion: ({ answerId }: Answer, _args, context) =>
          inUserLanguage(library.find(answerId)!.question!.title, context),
      },
      Thumb: { pic: ({ picThumb }: Version) => picThumb },

      Me: {
        asks: (me: Person, { skip = 0, limit }: { skip?: number; limit?: number | null }) =>
          library
            .all()
            .filter(({ type, question }) => type === 'question' && question?.author === me)
            .slice(skip, limit == null ? undefined : skip + limit)
            .map(({ question, date }) => ({
              lumacrestId: question!.questionId,
              ask: question!.title[languageOf(me)],
              updateDate: iso(date),
              tags: question!.tags,
            })),
        /** An expert can publish an answer for all countries or only for their own. */
        documentRules(me: Person) {
          const country = me.tags.values().find(({ cluster }) => cluster.clusterId === CLUSTERS.country);
          if (!isExpert(me) || !country) return '';
          const words = (en: string, fr: string) => ({ en, fr })[languageOf(me)];
          return JSON.stringify([
            {
              type: 'toggle',
              title: words('Who is it for?', 'Pour qui ?'),
              clusterId: CLUSTERS.country,
              tagsAll: { query: 'all', title: words('All countries', 'Tous les pays'), initValue: true },
              tagsMe: { query: 'my', tagId: country.tagId, title: country.title[languageOf(me)], initValue: false },
            },
          ]);
        },
      },

      Conversation: {
        actions: (
          { conversationId }: Conversation,
          { skip = 0, limit }: { skip?: number; limit?: number | null },
          { user },
        ) =>
          questions
            .waitingIn(user, conversationId)
            .slice(skip, limit == null ? undefined : skip + limit)
            .map(({ questionId, title }) => ({
              refId: questionId,
              type: 'question',
              notion: 'Doc',
              title: title[languageOf(user)],
              actions: [{ name: 'answer', done: false, required: true }],
            })),
      },
    },
  };
};
