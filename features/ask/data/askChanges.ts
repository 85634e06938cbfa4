import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import * as preview from '@/features/content/data/preview';
import { LOAD_DOCUMENTS } from '@/features/content/data/preview.graphql';
import * as me from '@/features/people/data/me';
import type { UserRecord } from '@/features/people/data/userRecord';
import type { introspection } from '@/schema/introspection';
import { type CallResult, success } from '@/src/core/callResult';
import { delay, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import type { ResultOf } from '@/src/services/graphql';
import * as app from '@/src/state/app';
import { pendingChange, wish } from '@/src/state/changes';
import { draft, keepRejected } from '@/src/state/forms';
import * as outbox from '@/src/state/outbox';
import { ANSWER_QUESTION, ANSWER_RIGHTS, REJECT_QUESTION, TRANSFER_QUESTION, UPDATE_ANSWER } from './answers.graphql';
import * as ask from './ask';
import { ASK_EXPERT } from './ask.graphql';
import { resolveTagIds } from './askForms';
import { expertAskedMessage } from './askMessages';
import type { QuestionMessageId } from './ci';
import { accessOf, buildForm, readRules } from './documentRules';
import type { ChosenTag } from './suggestions';

export type AccessMode = introspection['types']['DocumentAccessEnum']['enumValues'];
export type PartitionRule = introspection['types']['DocumentAccessPartitionEnum']['enumValues'];
type Language = introspection['types']['LangEnum']['enumValues'];
/** Who may read an answer. */
export type Access = { access: AccessMode; rule: PartitionRule; clusterId: string };
/** A draft answer. `readers` (who may read it) is missing until the expert has come to that choice. */
export type WrittenAnswer = { answer: string; tags: readonly ChosenTag[]; readers?: Access };

/** Answer drafts by question id. A draft is kept until the server accepts the answer, so a rejection loses no text. */
export const answerDraft = draft<WrittenAnswer>('answer');

/** An expert's answer to a question and the decision to hand it over must arrive in the order in which they were made. */
const queue = ({ questionId }: { questionId: string }) => `question ${questionId}`;

type SentAnswer = { questionId: string; written: WrittenAnswer };

/** The company's default readers, for an answer that the expert has sent before the options were loaded. */
function* loadDefaultReaders(): Saga<CallResult<Access>> {
  const loaded = yield* AuthService.getService().query(ANSWER_RIGHTS, {});
  return loaded.ok ? success(accessOf(buildForm(readRules(loaded.data.me.documentRules), []), 'public')) : loaded;
}

/** Sends an expert's answer. The server keeps one answer per expert and question: last write wins. */
export const expertAnswer = wish('expert answer', {
  about: ({ questionId }: SentAnswer) => questionId,
  draft: answerDraft,
  queue,
  *send({ questionId, written: { answer, tags, readers } }, call): Saga<CallResult<ResultOf<typeof ANSWER_QUESTION>>> {
    const allowed = readers ? success(readers) : yield* loadDefaultReaders();
    if (!allowed.ok) return allowed;
    const tagIds = yield* resolveTagIds(tags, call);
    return yield* call(ANSWER_QUESTION, { questionId, answer, tagIds, ...allowed.data });
  },
  *accepted({ questionId }, { lumacrest }) {
    yield* put(preview.actions.requestLoadDocuments([lumacrest.answerQuestion.answerId, questionId]));
    yield* put(conversation.actions.requestLoadActions());
  },
  *refused({ questionId }) {
    const loaded = yield* AuthService.getService().query(LOAD_DOCUMENTS, { docIds: [questionId] });
    const myId = yield* select(me.selectors.userId);
    // The question may have been withdrawn, or passed on to another expert. Then it makes no sense to try again.
    const isOpen = !loaded.ok || loaded.data.documents[0]?.recipient?.userId === myId;
    const text = isOpen ? 'oops! something went wrong' : 'answer_too_late';
    yield* put(app.actions.setBannerConfig({ type: 'info', text }));
    yield* reloadQuestion({ questionId });
  },
  showsOwnError: true,
});

type Root = { outbox: outbox.OutboxState };
/** Whether the user's answer to a question is still pending in the outbox. */
export const isAnswerPending = (state: Root, questionId: string) =>
  pendingChange(state, expertAnswer, questionId) !== undefined;

type Handover = {
  questionId: string;
  /** The expert to pass the question on to. If there is none, the question is rejected. */
  expertId?: string;
  comment?: string;
  conversationId?: string;
  messageId?: QuestionMessageId;
};
/** An expert's decision not to answer a question: the later one counts. */
export const questionHandover = wish('question handed over', {
  about: ({ questionId }: Handover) => questionId,
  queue,
  send: ({ questionId, expertId, comment = '' }, call): Saga<CallResult> =>
    expertId === undefined
      ? call(REJECT_QUESTION, { questionId, content: comment })
      : call(TRANSFER_QUESTION, { questionId, expertId }),
  *accepted({ questionId, conversationId, messageId }) {
    if (conversationId && messageId)
      yield* put(conversations.actions.deleteMessage(conversationId, messageId, questionId));
    const { actions } = (yield* select(conversations.selectors.conversationById, conversationId)) ?? {};
    const others = actions?.filter(({ refId }) => refId !== questionId);
    if (conversationId && others) yield* put(conversations.actions.setActions(conversationId, others));
    yield* reloadQuestion({ questionId, conversationId });
  },
  refused: reloadQuestion,
});

function* reloadQuestion({ questionId, conversationId }: Handover): Saga {
  yield* put(conversation.actions.requestLoadActions(conversationId));
  yield* put(preview.actions.requestLoadDocuments([questionId]));
}

/** The questions that the user, an expert, has rejected or passed on, by id, until the server knows it. */
export const handedOverQuestions = (state: Root) =>
  outbox.selectors.pendingChangesSince(state, questionHandover.name, Infinity);
export const isHandedOver = (state: Root, questionId: string) =>
  pendingChange(state, questionHandover, questionId) !== undefined;

/**
 * The edited texts of published answers, by answer id. Kept until the server accepts them. `from` is the text that was
 * edited: if the answer has been corrected elsewhere since, the draft no longer counts.
 */
export const correctionDraft = draft<{ text: string; from?: string }>('answer changed');

type Correction = { answerId: string; questionId: string; text: string; lang: Language };
export const answerCorrection = wish('answer corrected', {
  about: ({ answerId }: Correction) => answerId,
  draft: correctionDraft,
  send: ({ answerId, text, lang }, call) => call(UPDATE_ANSWER, { answerId, answer: text, lang }),
  *accepted({ answerId, questionId, text }) {
    // Show the new text at once, in the question and in the answer's chat message: the next request may fail.
    const question = yield* select(preview.selectors.documentById, questionId);
    const answers = question?.answers?.map((each) => (each.answerId === answerId ? { ...each, title: text } : each));
    if (question) yield* put(preview.actions.setDocument(questionId, { ...question, answers }));
    const answer = yield* select(preview.selectors.documentById, answerId);
    if (answer) yield* put(preview.actions.setDocument(answerId, { ...answer, title: text }));
    yield* put(preview.actions.requestLoadDocuments([answerId, questionId]));
  },
  refused: ({ answerId, text }) => keepRejected(correctionDraft, answerId, text),
});

/** The new text of an answer whose correction is still pending in the outbox. */
export const pendingCorrection = (state: Root, answerId: string) =>
  pendingChange(state, answerCorrection, answerId)?.text;

/** How long the "expert contacted" label is shown before the list of suggested experts disappears. */
const EXPERT_CONFIRMATION_MS = 1000;

type ExpertRequest = {
  questionId: string;
  expertId: string;
  profile: UserRecord['profile'];
  /** The visit to the assistant's chat in which the user chose the expert. */
  visit?: string;
};
/** Asks an expert a question that the assistant could not answer. */
export const questionToExpert = wish('question to expert', {
  about: ({ questionId, expertId }: ExpertRequest) => `${questionId} ${expertId}`,
  send: ({ questionId, expertId }, call) => call(ASK_EXPERT, { questionId, expertId }),
  *accepted({ questionId, profile, visit }) {
    yield* delay(EXPERT_CONFIRMATION_MS);
    if ((yield* select(ask.selectors.visit)) !== visit) return;
    yield* put(ask.actions.addMessage(expertAskedMessage(profile)));
    yield* put(ask.actions.clearExpertList(questionId));
  },
  *refused({ questionId, expertId }) {
    yield* put(ask.actions.setExpertState(expertId, false, questionId));
  },
});
