import { CHILDREN_TAGS, TAGS_REF } from '@/features/people/data/tagsRef.graphql';
import { all, call, put } from '@/src/core/tasks/effects';
import { latest, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions } from './answerPermissions';
import { ANSWER_RIGHTS } from './answers.graphql';
import { buildForm, type DocumentRule, isPair, readRules } from './documentRules';

/** Asks what an expert can choose about the readers of an answer. */
export class AnswerPermissionsSagas {
  /** What could not be asked stays as it was: what is shown is what is sent. */
  static *start({ payload: { readers } }: ReturnType<typeof actions.start>): Steps {
    const result = yield* AuthService.getService().query(ANSWER_RIGHTS, {});
    if (!result.ok) return;
    const rules = readRules(result.data.me.documentRules);
    const tags = yield* all(rules.map((rule) => call(AnswerPermissionsSagas.loadTags, rule)));
    const form = buildForm(rules, tags);
    yield* put(actions.setPermissionsItems(form));
    const chosen = Object.values(form.itemsByIds).find(({ query }) => query && query === readers?.rule);
    if (chosen) yield* put(actions.updateToogle(chosen.tagId, true));
  }

  /** The switches of a group; none where they could not be had. */
  private static *loadTags(rule: DocumentRule): Steps<readonly { tagId: string; title: string }[]> {
    if (isPair(rule)) return [];
    if (rule.tagMask !== undefined) {
      const children = yield* AuthService.getService().query(CHILDREN_TAGS, { tagId: String(rule.tagMask), deepness: 1, filteredByProfile: 0 });
      return children.ok ? (children.data.tags[0]?.childTags ?? []) : [];
    }
    const cluster = yield* AuthService.getService().query(TAGS_REF, { clusterId: String(rule.clusterId), filteredByProfile: 0 });
    return cluster.ok ? cluster.data.tags : [];
  }

  static *loop(): Steps {
    yield* watch(latest(actions.start, AnswerPermissionsSagas.start));
  }
}
