import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import { userLoads } from '@/features/people/data/userLoads';
import { AppConstants } from '@/src/core/constants';
import { all, call, delay, put, select } from '@/src/core/sagas/effects';
import { ask, withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { askUntilSuccess } from '@/src/state/askUntilSuccess';
import * as translation from '@/src/state/translation';
import { AuthSagas } from './AuthSagas';
import * as auth from './auth';
import * as browserAuth from './browserAuth';
import * as inviteCode from './inviteCode';
import { actions, selectors, stepOf } from './onboarding';
import { stepRules } from './stepRules';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** The id of the tag cluster in which users choose their role. */
const ROLE_CLUSTER = '1';
/** Maps the role that a user chose (a tag id) to the user's roles at the identity provider. */
const ROLES_BY_TAG = new Map([
  ['8', ['admin']],
  ['9', ['admin', 'trainer']],
]);
const PARTNER_LANGUAGE = 'de';

/** Extra work at certain points of the onboarding, e.g. between two steps. These "hooks" are not React hooks. */
export class OnboardingHookSagas {
  /** Loads the signed-in user's data, so that the steps can show it. */
  static *beforeStart(): Saga {
    try {
      if (!(yield* select(auth.selectors.logged))) return;
      const isKestova = yield* select(browserAuth.selectors.isKestova);
      if (isKestova) yield* OnboardingHookSagas.enterPartnerCode();
      const { userId, tags, config } = userLoads;
      yield* all([userId, tags, config].map((load) => call(() => askUntilSuccess<unknown>(load))));
      if (isKestova) yield* OnboardingHookSagas.replace('startLogged');
    } finally {
      // Dispatch this even after an error, because onboarding waits for it.
      yield* put(actions.beforeStartComplete());
    }
  }

  static *beforeDisplay({ payload: { nextStepName } }: Request<'beforeDisplay'>): Saga {
    try {
      if (nextStepName === 'ntmu' || nextStepName === 'completed') yield* OnboardingHookSagas.replace(nextStepName);
    } finally {
      yield* put(actions.beforeDisplayComplete());
    }
  }

  static *beforeNext({ payload: { stepName, nextRouteName } }: Request<'beforeNext'>): Saga {
    const hook = OnboardingHookSagas.routeHooks.get(`${stepName}@${nextRouteName}`);
    try {
      if (!hook) return;
      yield* put(actions.setHookRunning(true));
      yield* hook(stepName);
    } finally {
      if (hook) yield* put(actions.setHookRunning(false));
      yield* put(actions.beforeNextCompleted());
    }
  }

  /** Adapts an onboarding step to the user, e.g. inserts their first name into the title. */
  private static *replace(name: string): Saga {
    const served = yield* select(selectors.originalFlow);
    // `startLogged` holds the name of the first step after sign-in. Staff of Kestova start at a different step.
    if (name === 'startLogged') {
      if (served?.startLoggedKestova) yield* put(actions.replaceStep(name, served.startLoggedKestova));
      return;
    }
    const step = stepOf(served, name);
    if (!step) return;
    const { firstName } = yield* select(meProfile.selectors.profile);
    const tagIds = yield* select(meTags.selectors.tagIds);
    yield* put(actions.replaceStep(name, stepRules[name]?.(step, { firstName: firstName ?? '', tagIds }) ?? step));
  }

  /** Adapts the freshly loaded steps to the user after a reload, e.g. in another language. */
  static *afterReload(): Saga {
    for (const name of Object.keys(yield* select(selectors.replaced))) yield* OnboardingHookSagas.replace(name);
  }

  private static *enterPartnerCode(): Saga {
    const code = AppConstants.KESTOVA?.inviteCode;
    if (!code) return;
    yield* ask(inviteCode.actions.verifyInviteCode(code), [
      [inviteCode.actions.verifyInviteCodeSuccess, inviteCode.actions.verifyInviteCodeFail],
    ]);
  }

  static *hookAfterCompleted(): Saga {
    const tags = yield* select(meTags.selectors.tags);
    const roles = ROLES_BY_TAG.get(tags.find(({ clusterId }) => String(clusterId) === ROLE_CLUSTER)?.tagId ?? '');
    if (roles) yield* put(auth.actions.updateAuth0Roles('set', roles));
    yield* AuthSagas.callRefreshToken();
  }

  /** After staff of the partner company Kestova sign in, prepares their onboarding, e.g. sets the language. */
  static *hookAfterLogIn(stepName: string): Saga {
    if (!(yield* select(browserAuth.selectors.isKestova))) return;
    const { config } = yield* askUntilSuccess(userLoads.config);
    if (config.isOnboard) {
      yield* askUntilSuccess(userLoads.profile);
      yield* put(actions.onboardingComplete());
      return;
    }
    yield* OnboardingHookSagas.preparePartner(stepName);
  }

  private static preparePartner = withRequest<string>(
    'KestovaDetails',
    { lockUI: true, loader: true },
    function* (stepName: string) {
      yield* OnboardingHookSagas.enterPartnerCode();
      yield* askUntilSuccess(userLoads.profile);
      yield* delay(500);
      yield* put(translation.actions.setLanguage(PARTNER_LANGUAGE));
      yield* delay(500);
      yield* OnboardingHookSagas.replace(stepName);
    },
  );

  private static readonly routeHooks = new Map<string, (stepName: string) => Saga>([
    ['city@continue', OnboardingHookSagas.replace],
    ['completed@button1', OnboardingHookSagas.hookAfterCompleted],
    ['login@continue', OnboardingHookSagas.hookAfterLogIn],
    ['signup@continue', OnboardingHookSagas.hookAfterLogIn],
  ]);

  static *loop(): Saga {
    yield* watch(
      latest(actions.beforeStart, OnboardingHookSagas.beforeStart),
      latest(actions.beforeDisplay, OnboardingHookSagas.beforeDisplay),
      latest(actions.beforeNext, OnboardingHookSagas.beforeNext),
      latest(actions.loadFlowSuccess, OnboardingHookSagas.afterReload),
    );
  }
}
