import { CHILDREN_TAGS, TAGS_REF } from '@/features/people/data/tagsRef.graphql';
import { all, call, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions, LOAD_OPTIONS, selectors } from './answerPermissions';
import * as hook from './answerPermissionsHook';
import { ANSWER_RIGHTS } from './answers.graphql';
import { buildForm, type DocumentRule, isToggleRule, readRules, switchChanges } from './documentRules';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Loads and updates the form in which an expert chooses who may read an answer. */
export class AnswerPermissionsHookSagas {
  /** Builds the form from the server's options. If the request fails, the form stays as it was. */
  static hookStart = withRequest<Request<'hookStart'>>(LOAD_OPTIONS, {}, function* () {
    yield* AnswerPermissionsHookSagas.restore();
    const result = yield* AuthService.getService().query(ANSWER_RIGHTS, {});
    if (!result.ok) return result;
    const text = result.data.me.documentRules;
    // No text means no news: the form keeps its last options.
    const rules = text === '' ? yield* select(hook.selectors.permissionsItems) : readRules(text);
    const tags = yield* all(rules.map((rule) => call(AnswerPermissionsHookSagas.loadTags, rule)));
    yield* put(hook.actions.setPermissionsItems(rules));
    yield* put(actions.setPermissionsItems(buildForm(rules, tags)));
    yield* AnswerPermissionsHookSagas.restore();
    return result;
  });

  /** Turns on the switch that the expert had chosen before, if any. */
  private static *restore(): Saga {
    const readers = yield* select(selectors.readers);
    if (!readers || (yield* select(selectors.isChanged))) return;
    const items = Object.values(yield* select(selectors.itemsById));
    const chosen = items.find(({ query }) => query && query === readers.rule);
    if (chosen) yield* put(actions.updateToogle(chosen.tagId, true));
  }

  /** Loads a rule's tags. Each tag gets a switch in the form. Returns an empty list on failure. */
  private static *loadTags(rule: DocumentRule): Saga<readonly { tagId: string; title: string }[]> {
    if (isToggleRule(rule)) return [];
    if (rule.tagMask) {
      const children = yield* AuthService.getService().query(CHILDREN_TAGS, {
        tagId: String(rule.tagMask),
        deepness: 1,
        filteredByProfile: 0,
      });
      return children.ok ? (children.data.tags[0]?.childTags ?? []) : [];
    }
    if (!rule.clusterId) return [];
    const cluster = yield* AuthService.getService().query(TAGS_REF, {
      clusterId: String(rule.clusterId),
      filteredByProfile: 0,
    });
    return cluster.ok ? cluster.data.tags : [];
  }

  static *hookUpdateToogle({ payload: { itemId, value } }: Request<'hookUpdateToogle'>): Saga {
    const rules = yield* select(hook.selectors.permissionsItems);
    yield* put(actions.updateMultiItemsIds(switchChanges(rules, itemId, value)));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.hookStart, AnswerPermissionsHookSagas.hookStart),
      latest(actions.hookUpdateToogle, AnswerPermissionsHookSagas.hookUpdateToogle),
    );
  }
}
