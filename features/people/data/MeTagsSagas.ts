import * as auth from '@/features/auth/data/auth';
import { type CallResult, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import type { ResultOf } from '@/src/services/graphql';
import * as app from '@/src/state/app';
import { pendingChangesSince, save } from '@/src/state/changes';
import { ADD_ME_TAGS, LOAD_ME_TAG, REMOVE_ME_TAGS } from './me.graphql';
import { tagSwitch } from './meTagChanges';
import { actions, type ChosenTag, LOAD_TAGS, type MeTag, selectors, type TagChanges } from './meTags';

type SaveRequest = ReturnType<typeof actions.requestSaveTags>;

const toMeTag = ({ parentTag, ...tag }: ResultOf<typeof LOAD_ME_TAG>['me']['tags'][number]): MeTag =>
  parentTag ? { ...tag, parentTagId: parentTag.tagId } : tag;
const idsOf = (tags: readonly ChosenTag[]) => tags.map(({ tagId }) => tagId);

let lastSaveNumber = 0;
const requestNameOf = ({ payload }: SaveRequest) => payload.requestName ?? `saveTags ${(lastSaveNumber += 1)}`;

export class MeTagsSagas {
  static *loadTags(): Saga<CallResult | undefined> {
    if (!(yield* select(auth.selectors.logged))) return undefined;
    return yield* MeTagsSagas.fetchTags() as Saga<CallResult>;
  }

  /** Counts the saves of the user's tags, to recognise a response that is older than the last save. */
  private static saves = 0;

  private static *queryTags(): Saga<CallResult<ResultOf<typeof LOAD_ME_TAG>>> {
    const { saves } = MeTagsSagas;
    const result = yield* AuthService.getService().query(LOAD_ME_TAG);
    return result.ok && saves !== MeTagsSagas.saves ? yield* MeTagsSagas.queryTags() : result;
  }

  private static fetchTags = withRequest<void>(LOAD_TAGS, {}, function* () {
    const since = Date.now();
    const result = yield* MeTagsSagas.queryTags();
    yield* put(result.ok ? actions.loadTagsSuccess(result.data.me.tags.map(toMeTag)) : actions.loadTagsFail());
    // The response may be older than the user's latest switches.
    for (const change of Object.values(yield* pendingChangesSince(tagSwitch, since)))
      yield* put(actions.tagSwitched(change));
    return result;
  });

  static *switchTag({ payload }: ReturnType<typeof actions.requestSwitchTag>): Saga {
    yield* put(actions.tagSwitched(payload));
    yield* save(tagSwitch, payload);
  }

  /** Removes and adds tags, then reloads the user's tags. After a failure, the user can retry. */
  static *saveTags({ removed, added }: TagChanges): Saga<CallResult> {
    const service = AuthService.getService();
    if (removed.length === 0 && added.length === 0) return success(undefined);
    if (removed.length > 0) {
      const result = yield* service.mutate(REMOVE_ME_TAGS, { tagIds: removed });
      if (!result.ok) return result;
    }
    if (added.length > 0) {
      const result = yield* service.mutate(ADD_ME_TAGS, { tagIds: added });
      if (!result.ok) return result;
    }
    MeTagsSagas.saves += 1;
    return (yield* MeTagsSagas.loadTags()) ?? success(undefined);
  }

  /** Sends the tags that are selected in the store. */
  static *saveSelection(): Saga<CallResult> {
    const removed = idsOf(yield* select(selectors.currentDeleteSelection));
    const kept = idsOf(yield* select(selectors.keepSelection)).filter((tagId) => !removed.includes(tagId));
    const added = [...new Set([...idsOf(yield* select(selectors.currentAddSelection)), ...kept])];
    const result = yield* MeTagsSagas.saveTags({ removed, added });
    if (result.ok) yield* put(actions.clearSelection());
    return result;
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadTags, MeTagsSagas.loadTags),
      latest(app.actions.appResume, MeTagsSagas.loadTags),
      latest(auth.actions.loginSuccess, MeTagsSagas.loadTags),
      every(actions.requestSwitchTag, MeTagsSagas.switchTag),
      queueBy(
        actions.requestSaveTags,
        () => '',
        withRequest(requestNameOf, { lockUI: true }, MeTagsSagas.saveSelection),
      ),
    );
  }
}
