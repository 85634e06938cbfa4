import { type CallResult, fail } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { ask, withRequest } from '@/src/core/sagas/requests';
import { every, latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { isSelection } from '@/src/services/graphqlText';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import { MeProfileSagas } from './MeProfileSagas';
import { pollPresence } from './pollPresence';
import { getSearchFilters, searchFilterChoices, searchUsers } from './searchUsers';
import type { UserRecord } from './userRecord';
import { actions, FILTER_CHOICES_REQUEST, personRequest, SEARCH_REQUEST, selectors } from './users';
import { createMoreInfo, EXTRA_INFOS_USER, LOAD_USERS } from './users.graphql';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type UsersAnswer = { users: readonly UserRecord[] };
type UserIdsVariables = { userIds: readonly string[] };

const userIdOf = ({ payload }: { payload: { userId: string } }) => payload.userId;

export class UsersSagas {
  static searchUsers = searchUsers;
  static getSearchFilters = getSearchFilters;
  static getUserConnections = pollPresence;

  static *loadUsers({ payload: { userIds, forceReload, broadcast } }: Request<'requestLoadUsers'>): Saga {
    const known = yield* select(selectors.byId);
    const missing = forceReload ? userIds : userIds.filter((userId) => !Object.hasOwn(known, userId));
    if (missing.length === 0) return;
    const result = yield* AuthService.getService().query(LOAD_USERS, {
      userIds: [...missing],
      count: missing.length,
      broadcast,
    });
    if (!result.ok) return;
    yield* put(actions.addUsers(result.data.users));
    const found = new Set(result.data.users.map(({ userId }) => userId));
    for (const userId of missing) {
      const hasLeft = !found.has(userId);
      if (known[userId] && hasLeft !== Boolean(known[userId].hasLeft)) yield* put(actions.personLeft(userId, hasLeft));
    }
  }

  /** The language in which the layout of profile screens was last loaded. Undefined after an app start. */
  private static templateLanguage?: string;

  /** Loads the layout of profile screens. A stored one is used at once, but updated once per app start and language. */
  static *requestLoadUserTemplate(): Saga {
    const lang = yield* select(i18nState.selectors.lang);
    const isHeld = (yield* select(selectors.userTemplate)) !== undefined;
    if (isHeld) yield* put(actions.userTemplateReady());
    if (isHeld && UsersSagas.templateLanguage === lang) return;
    const result = yield* AuthService.getService().localizedStaticAsset('user', lang);
    if (result.ok) {
      UsersSagas.templateLanguage = lang;
      yield* put(actions.loadUserTemplateSuccess(JSON.stringify(result.data)));
    }
    if (!isHeld) yield* put(result.ok ? actions.userTemplateReady() : actions.loadUserTemplateFail());
  }

  /** Loads the layout of a user's profile screen, and the user. Returns false if there is no layout. */
  private static *prepareProfilePage(userId: string): Saga<boolean> {
    const [{ type }] = yield* ask(actions.requestLoadUserTemplate(), [
      [actions.userTemplateReady, actions.loadUserTemplateFail],
    ]);
    if (type === actions.loadUserTemplateFail.type) return false;
    if ((yield* select(selectors.user, userId)).notLoaded) yield* put(actions.requestLoadUsers([userId], false, false));
    return true;
  }

  /** Loads a user's full profile. Succeeds without a profile if the user no longer exists. */
  static *requestLoadMoreInfosUser({ payload: { userId } }: Request<'requestLoadMoreInfosUser'>): Saga<CallResult> {
    if (!(yield* UsersSagas.prepareProfilePage(userId))) return fail('no profile template');
    const fields = yield* MeProfileSagas.getProfileFields();
    if (!fields) return fail('no profile fields found');
    const result = yield* AuthService.getService().query<UsersAnswer, UserIdsVariables>(createMoreInfo(fields), {
      userIds: [userId],
    });
    const user = result.ok ? result.data.users[0] : undefined;
    if (user) yield* put(actions.loadMoreInfosUserSuccess(user));
    else if (result.ok) yield* put(actions.personLeft(userId));
    return result;
  }

  static *requestLoadExtraInfosUser({ payload: { userId, params } }: Request<'requestLoadExtraInfosUser'>): Saga {
    if (!isSelection(params)) throw new Error(`not a selection of fields: ${params}`);
    if (!(yield* UsersSagas.prepareProfilePage(userId))) return;
    const result = yield* AuthService.getService().query<UsersAnswer, UserIdsVariables>(EXTRA_INFOS_USER(params), {
      userIds: [userId],
    });
    if (result.ok) yield* put(actions.loadExtraInfosUserSuccess(result.data.users[0]));
  }

  static *loop(): Saga {
    yield* watch(
      every(actions.requestLoadUsers, UsersSagas.loadUsers),
      latest(actions.requestLoadUserTemplate, UsersSagas.requestLoadUserTemplate),
      latestBy(
        actions.requestLoadMoreInfosUser,
        userIdOf,
        withRequest((action) => personRequest(userIdOf(action)), {}, UsersSagas.requestLoadMoreInfosUser),
      ),
      latestBy(actions.requestLoadExtraInfosUser, userIdOf, UsersSagas.requestLoadExtraInfosUser),
      latest(actions.requestSearchUsers, withRequest(SEARCH_REQUEST, {}, UsersSagas.searchUsers)),
      latest(actions.requestFilterChoices, withRequest(FILTER_CHOICES_REQUEST, {}, searchFilterChoices)),
      latest(actions.getSearchFilters, UsersSagas.getSearchFilters),
      latest(app.actions.startApp, UsersSagas.getUserConnections),
    );
  }
}
