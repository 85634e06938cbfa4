import type { introspection } from '@/schema/introspection';
import type { CallResult } from '@/src/core/callResult';
import type { Saga } from '@/src/core/sagas/watch';
import type { ResultOf } from '@/src/services/graphql';
import { form } from '@/src/state/forms';
import { CREATE_TRAINER_CODE } from './trainerCode.graphql';

/** The language and tags that an invite code gives a new user, and the code's expiry date. */
export type NewCode = {
  lang: introspection['types']['LangEnum']['enumValues'];
  tags: readonly number[];
  endDate: string | null;
};

export const codeForm = form('code', {
  isTextless: true,
  send: ({ lang, tags, endDate }: NewCode, call): Saga<CallResult<ResultOf<typeof CREATE_TRAINER_CODE>>> =>
    // The cast is safe: GraphQL's `ID` accepts numbers, but the generated type allows only strings.
    call(CREATE_TRAINER_CODE, { lang, tags: tags as unknown as string[], endDate }),
  showsOwnError: true,
});
