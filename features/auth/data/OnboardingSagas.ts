import * as objectCore from '@/features/calendar/data/objectCore';
import * as meConfig from '@/features/people/data/meConfig';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import { userLoads } from '@/features/people/data/userLoads';
import { type CallResult, fail } from '@/src/core/callResult';
import { parseJson } from '@/src/core/parseJson';
import { all, call, put, select } from '@/src/core/sagas/effects';
import { ask, withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { hideSplashWhenReady } from '@/src/services/navigation/splashScreen';
import * as app from '@/src/state/app';
import { askUntilSuccess } from '@/src/state/askUntilSuccess';
import * as i18nState from '@/src/state/i18nState';
import * as navigation from '@/src/state/navigation';
import * as network from '@/src/state/network';
import * as auth from './auth';
import { RESET_ME_FROM_PAGE, SET_ONBOARDED } from './auth.graphql';
import { actions, FLOW_END, selectors } from './onboarding';
import { toFlow } from './toFlow';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** The user data that the back end deleted when an onboarding step was reset. */
type ClearedData = {
  clusterCollection?: readonly (string | number)[];
  descriptions?: readonly string[];
  clusterIds?: readonly (string | number)[];
  clusterDeepnesses?: readonly number[];
  /** Object types (notions). E.g. "Event" means that the back end removed the user from all events. */
  notions?: readonly string[];
};

/** Waits until a new token is saved. A user who sees the next screen stays signed in, even if they reload the page. */
const saveToken = () => ask(app.actions.saveState(), [app.actions.stateSaved]);

/** Runs the onboarding. `OnboardingHookSagas` does extra work at the start and between steps. */
export class OnboardingSagas {
  /** The language in which the onboarding steps were last loaded. */
  private static flowLanguage = '';

  static *startOnboarding(): Saga {
    if (yield* select(auth.selectors.logged)) {
      // Fetch the user's config only if start-up has not loaded it already.
      const isOnboard =
        (yield* select(meConfig.selectors.config)).isOnboard ??
        (yield* askUntilSuccess(userLoads.config)).config.isOnboard;
      if (isOnboard) {
        yield* put(actions.onboardingComplete());
        return;
      }
    }
    const [outcome] = yield* ask(actions.requestLoadFlow(), [[actions.loadFlowSuccess, actions.loadFlowFail]]);
    // If the steps failed to load, the start-up saga shows the error and retries.
    if (actions.loadFlowFail.match(outcome)) return;
    yield* ask(actions.requestStartFlow(), [actions.startFlowSuccess]);
    hideSplashWhenReady();
  }

  /** Loads the onboarding steps. The first load blocks user input; reloads run in the background. */
  static *requestLoadFlow(): Saga {
    const lockUI = (yield* select(selectors.originalFlow)) === null;
    yield* withRequest<void>('load onboarding', { lockUI }, OnboardingSagas.fetchFlow)();
  }

  private static *fetchFlow(): Saga<CallResult> {
    const language = yield* select(i18nState.selectors.lang);
    const result = yield* AuthService.getService().localizedStaticAsset('onboarding', language);
    const flow = result.ok ? toFlow(result.data) : undefined;
    if (flow) OnboardingSagas.flowLanguage = language;
    yield* put(flow ? actions.loadFlowSuccess(flow) : actions.loadFlowFail());
    return result.ok && !flow ? fail('no step to start with') : result;
  }

  /** Reloads the onboarding steps when the language changes. If offline, this happens on reconnect. */
  static *reloadOnLanguageChange(): Saga {
    const lang = yield* select(i18nState.selectors.lang);
    const { isOnboard } = yield* select(meConfig.selectors.config);
    const isOnboarding = !isOnboard && (yield* select(selectors.stepName)) !== null;
    if (isOnboarding && lang !== OnboardingSagas.flowLanguage) yield* put(actions.requestLoadFlow());
  }

  static *requestStartFlow(): Saga {
    yield* ask(actions.beforeStart(), [actions.beforeStartComplete]);
    const flow = yield* select(selectors.flow);
    const isLogged = yield* select(auth.selectors.logged);
    const unfinished = isLogged ? yield* select(selectors.unfinished) : [];
    const steps = unfinished.length > 0 ? unfinished : [String(isLogged ? flow?.startLogged : flow?.start)];
    for (const stepName of steps) yield* ask(actions.beforeDisplay(stepName), [actions.beforeDisplayComplete]);
    yield* put(actions.setHistory(steps));
    yield* put(actions.setStepName(steps.at(-1)!));
    yield* put(
      navigation.actions.reset({
        index: steps.length - 1,
        routes: steps.map((stepName) => ({ name: 'onboarding', params: { stepName } })),
      }),
    );
    yield* put(actions.startFlowSuccess());
  }

  static *nextLogged({ payload: { nextRouteName } }: Request<'nextLogged'>): Saga {
    const [{ config }] = yield* all([
      call(() => askUntilSuccess(userLoads.config)),
      call(() => askUntilSuccess(userLoads.profile)),
      call(saveToken),
    ]);
    if (config.isOnboard) {
      yield* put(actions.onboardingComplete());
      return;
    }
    yield* ask(actions.beforeStart(), [actions.beforeStartComplete]);
    yield* put(actions.nextStep(nextRouteName));
  }

  static *nextStep({ payload: { nextRouteName } }: Request<'nextStep'>): Saga {
    const stepName = (yield* select(selectors.stepName)) ?? '';
    const [answer] = yield* ask(actions.beforeNext(stepName, nextRouteName), [
      [actions.beforeNextCompleted, actions.onboardingComplete],
    ]);
    // Stop if the onboarding has ended or the user has gone back in the meantime.
    if (actions.onboardingComplete.match(answer) || (yield* select(selectors.stepName)) !== stepName) return;

    const target = (yield* select(selectors.step))?.routes[nextRouteName];
    if (target === FLOW_END) yield* OnboardingSagas.finish();
    else if (target) yield* OnboardingSagas.show(target);
  }

  private static *show(stepName: string): Saga {
    yield* all([call(() => ask(actions.beforeDisplay(stepName), [actions.beforeDisplayComplete])), call(saveToken)]);
    yield* put(actions.addToHistory(stepName));
    yield* put(actions.setStepName(stepName));
    yield* put(navigation.actions.push('onboarding', { stepName }));
  }

  private static *finish(): Saga {
    // Roles granted during onboarding appear in the token only after a refresh.
    yield* put(auth.actions.forceExpire());
    yield* OnboardingSagas.setOnboarded();
  }

  private static setOnboarded = withRequest<void>('set_onboarded', { lockUI: true }, function* () {
    const result = yield* AuthService.getService().mutate(SET_ONBOARDED, { status: true });
    if (!result.ok) return result;
    // Store that the onboarding is complete, so that the next launch opens the app even if offline.
    const config = yield* select(meConfig.selectors.config);
    yield* put(meConfig.actions.loadConfigSuccess({ ...config, isOnboard: true }));
    // Load the user's other settings, such as the automatic logout.
    yield* put(meConfig.actions.requestLoadConfig());
    yield* put(actions.onboardingComplete());
    return result;
  });

  static *resetStepData({ payload: { nextAction, skipReset } }: Request<'resetStepData'>): Saga {
    const isLogged = yield* select(auth.selectors.logged);
    if (!skipReset && (isLogged || !nextAction)) yield* OnboardingSagas.resetStep();
    if (nextAction) yield* put(nextAction);
  }

  private static resetStep = withRequest<void>('reset step data', { lockUI: true }, function* () {
    const appPage = (yield* select(selectors.stepName)) ?? '';
    const result = yield* AuthService.getService().mutate(RESET_ME_FROM_PAGE, { appPage });
    if (!result.ok) return result;
    const cleared = parseJson<ClearedData>(result.data.me.resetMeFromPage, {});
    const { clusterCollection, descriptions, clusterIds, clusterDeepnesses, notions } = cleared;
    if (clusterCollection) yield* put(meTags.actions.clearByClusterParentId(clusterCollection.map(String)));
    if (descriptions) yield* put(meProfile.actions.clearFields(descriptions));
    if (clusterIds) yield* put(meTags.actions.clearByClusterIds(clusterIds.map(String)));
    if (clusterDeepnesses) yield* put(meTags.actions.clearByDeepnesses(clusterDeepnesses));
    if (notions) yield* put(objectCore.actions.requestRemoveUserIds(notions));
    return result;
  });

  static *goBack(): Saga {
    const history = yield* select(selectors.history);
    const previous = history.at(-2);
    if (previous === undefined) return;
    yield* put(actions.setHistory(history.slice(0, -1)));
    yield* put(actions.setStepName(previous));
    yield* put(navigation.actions.goBack());
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.startOnboarding, OnboardingSagas.startOnboarding),
      latest(actions.requestLoadFlow, OnboardingSagas.requestLoadFlow),
      latest(
        // The language may also change while the first step is loading.
        [i18nState.actions.useLanguage, network.actions.networkIsOnline, actions.startFlowSuccess],
        OnboardingSagas.reloadOnLanguageChange,
      ),
      latest(actions.requestStartFlow, OnboardingSagas.requestStartFlow),
      latest(actions.nextStep, OnboardingSagas.nextStep),
      latest(actions.nextLogged, OnboardingSagas.nextLogged),
      latest(actions.resetStepData, OnboardingSagas.resetStepData),
      latest(actions.goBack, OnboardingSagas.goBack),
    );
  }
}
