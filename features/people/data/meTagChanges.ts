import type { CallResult } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { wish } from '@/src/state/changes';
import { ADD_ME_TAGS, REMOVE_ME_TAGS } from './me.graphql';
import { actions } from './meTags';

type TagSwitch = { tagId: string; isOn: boolean };
/** A single tag that works like a switch, such as the one that opts out of tracking. */
export const tagSwitch = wish('tag switch', {
  about: ({ tagId }: TagSwitch) => tagId,
  send: ({ tagId, isOn }, call): Saga<CallResult> => call(isOn ? ADD_ME_TAGS : REMOVE_ME_TAGS, { tagIds: [tagId] }),
  *refused() {
    yield* put(actions.requestLoadTags());
  },
});
