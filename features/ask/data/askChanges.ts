import * as conversation from '@/features/chat/data/conversation';
import * as preview from '@/features/content/data/preview';
import type { introspection } from '@/schema/introspection';
import type { CallResult } from '@/src/core/callResult';
import { compareObjects } from '@/src/core/objects';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import type { ResultOf } from '@/src/services/graphql';
import { wish } from '@/src/state/changes';
import { draft } from '@/src/state/forms';
import * as outbox from '@/src/state/outbox';
import { ANSWER_QUESTION } from './answers.graphql';
import { resolveTagIds } from './askForms';
import type { ChosenTag } from './suggestions';

export type AccessMode = introspection['types']['DocumentAccessEnum']['enumValues'];
export type PartitionRule = introspection['types']['DocumentAccessPartitionEnum']['enumValues'];
/** Who may read an answer. */
export type Access = { access: AccessMode; rule: PartitionRule; clusterId: string };
/** A draft answer. `readers` (who may read it) is filled in when the expert sends it. */
export type WrittenAnswer = { answer: string; tags: readonly ChosenTag[]; readers?: Access };

/** Answer drafts by question id. A draft is kept until the server accepts the answer, so a rejection loses no text. */
export const answerDraft = draft<WrittenAnswer>('answer');

type SentAnswer = { questionId: string; written: WrittenAnswer };

/** Sends an expert's answer. The server keeps one answer per expert and question: last write wins. */
export const expertAnswer = wish('expert answer', {
  about: ({ questionId }: SentAnswer) => questionId,
  *send({ questionId, written: { answer, tags, readers } }, call): Saga<CallResult<ResultOf<typeof ANSWER_QUESTION>>> {
    return yield* call(ANSWER_QUESTION, { questionId, answer, tagIds: yield* resolveTagIds(tags, call), ...readers });
  },
  *accepted({ questionId, written }, { lumacrest }) {
    if (compareObjects(yield* select(answerDraft.written, questionId), written))
      yield* put(answerDraft.write(questionId));
    yield* put(preview.actions.requestLoadDocuments([lumacrest.answerQuestion.answerId, questionId]));
    yield* put(conversation.actions.requestLoadActions());
  },
});

/** Whether the user's answer to a question is still pending in the outbox. */
export const isAnswerPending = (state: { outbox: outbox.OutboxState }, questionId: string) =>
  Object.hasOwn(outbox.selectors.pendingChangesSince(state, expertAnswer.name, Infinity), questionId);
