/** Questions to the assistant. What the user typed is kept until the server accepts it. */
import type { CallResult } from '@/src/core/callResult';
import type { Saga } from '@/src/core/sagas/watch';
import type { ResultOf } from '@/src/services/graphql';
import type { Call } from '@/src/state/changes';
import { form } from '@/src/state/forms';
import { CREATE_CUSTOM_TAG } from './answers.graphql';
import { ASK_WIZARD } from './ask.graphql';
import type { ChosenTag, UnsentQuestion } from './suggestions';

/** Returns the ids of the tags, creating new tags first. A tag that cannot be created is omitted. */
export function* resolveTagIds(tags: readonly ChosenTag[], call: Call): Saga<string[]> {
  const tagIds = tags.flatMap(({ tagId }) => tagId ?? []);
  for (const { title, tagId } of tags) {
    if (tagId) continue;
    const created = yield* call(CREATE_CUSTOM_TAG, { title });
    if (created.ok) tagIds.push(created.data.tag.createCustom.tagId);
  }
  return tagIds;
}

/** The key of the question being typed. Submitted questions are stored by id, but a draft has no id yet. */
export const DRAFT = 'draft';
export const questionForm = form('question', {
  *send({ text, tags }: UnsentQuestion, call): Saga<CallResult<ResultOf<typeof ASK_WIZARD>>> {
    return yield* call(ASK_WIZARD, { question: text, tagIds: yield* resolveTagIds(tags, call) });
  },
  showsOwnError: true,
});

type Forms = Parameters<typeof questionForm.all>[0];
/** The questions that could not be sent, oldest first. */
export const unsentQuestions = (state: Forms): readonly UnsentQuestion[] =>
  Object.values(questionForm.all(state))
    .filter(({ id }) => id !== DRAFT)
    .sort((one, other) => one.id.localeCompare(other.id));
