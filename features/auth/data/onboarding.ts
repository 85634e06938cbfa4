import type { UnknownAction } from 'redux';
import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';

type Fields = Readonly<Record<string, unknown>>;

/** One screen of the flow, as the back end describes it. */
export type OnboardingStep = {
  /** Key of the component that renders this step, among the registered "onboarding" templates. */
  template: string;
  /** Value of the header's progress bar, 0 to 1. */
  progress?: number;
  /** The step's texts and content. The keys depend on the template. */
  datas: Fields;
  /** The step's behaviour settings. `allowBack` configures the back button: true, "enabled", "logout" or "none". */
  metas: Fields;
  /** Maps each route name to the next step's name or to `FLOW_END`. */
  routes: Readonly<Record<string, string>>;
};

/** Steps by name. The keys `start`, `startLogged` and `startLoggedKestova` hold the name of a first step instead. */
export type OnboardingFlow = Readonly<Record<string, OnboardingStep | string>>;

/** The route target that ends the flow. */
export const FLOW_END = '@onboardingComplete';

/**
 * The onboarding flow and the user's position in it. The loaded flow is kept until the app closes; everything else is
 * cleared on logout.
 */
export type OnboardingState = {
  /** The flow as the back end served it; null until loaded. */
  originalFlow: OnboardingFlow | null;
  /** Personalised steps and start step names, which override those in `originalFlow`. */
  replaced: OnboardingFlow;
  stepName: string | null;
  /** Names of the steps shown so far, the current one last. Persisted, so that onboarding resumes after a restart. */
  history: readonly string[];
  /**
   * True while `OnboardingHookSagas.beforeNext` works on leaving the current step, which shows a loading state
   * meanwhile.
   */
  hookIsRunning: boolean;
};

export const initialState: OnboardingState = {
  originalFlow: null,
  replaced: {},
  stepName: null,
  history: [],
  hookIsRunning: false,
};

export const actions = {
  startOnboarding: action('start onboarding'),
  onboardingComplete: action('oboarding complete'),
  requestLoadFlow: action('requestLoadFlow'),
  loadFlowSuccess: action('loadFlowSuccess', (flow: OnboardingFlow) => ({ flow })),
  loadFlowFail: action('loadFlowFail'),
  requestStartFlow: action('requestStartFlow'),
  startFlowSuccess: action('start flow success'),
  setStepName: action('set current step name', (stepName: string) => ({ stepName })),
  /** Advances the flow along one of the current step's routes. */
  nextStep: action('onboarding next step', (nextRouteName: string) => ({ nextRouteName })),
  /** Like `nextStep`, for right after sign-in: a user who is already onboarded skips the remaining steps. */
  nextLogged: action('onboarding next logged', (nextRouteName: string) => ({ nextRouteName })),
  beforeStart: action('before start onboarding'),
  beforeStartComplete: action('before start complete'),
  beforeDisplay: action('before display onboarding step', (nextStepName: string) => ({ nextStepName })),
  beforeDisplayComplete: action('before display onboarding step completed'),
  beforeNext: action('before redirect to new onboarding step', (stepName: string, nextRouteName: string) => ({
    stepName,
    nextRouteName,
  })),
  beforeNextCompleted: action('before redirect to new onboarding step completed'),
  setHookRunning: action('set hook running', (hookIsRunning: boolean) => ({ hookIsRunning })),
  replaceStep: action('replace step', (stepName: string, stepContent: OnboardingStep | string) => ({
    stepName,
    stepContent,
  })),
  /** Asks the back end to clear the data saved by the current step, then dispatches `nextAction`. */
  resetStepData: action('reset step data', (nextAction: UnknownAction | null = null, skipReset: boolean = false) => ({
    nextAction,
    skipReset,
  })),
  addToHistory: action('add to history', (stepName: string) => ({ stepName })),
  setHistory: action('set history', (history: readonly string[]) => ({ history })),
  goBack: action('go back'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadFlowSuccess, (state, { flow }) => ({ ...state, originalFlow: flow }));
  on(actions.setStepName, (state, { stepName }) => ({ ...state, stepName }));
  on(actions.setHookRunning, (state, { hookIsRunning }) => ({ ...state, hookIsRunning }));
  on(actions.replaceStep, (state, { stepName, stepContent }) => ({
    ...state,
    replaced: { ...state.replaced, [stepName]: stepContent },
  }));
  on(actions.addToHistory, (state, { stepName }) => ({ ...state, history: [...state.history, stepName] }));
  on(actions.setHistory, (state, { history }) => ({ ...state, history }));
});

type Root = { onboarding: OnboardingState };

const originalFlow = (state: Root) => state.onboarding.originalFlow;
const replaced = (state: Root) => state.onboarding.replaced;
const stepName = (state: Root) => state.onboarding.stepName;
const flow = createSelector(
  [originalFlow, replaced],
  (served, own): OnboardingFlow | null => served && { ...served, ...own },
);

/** Looks up a step by name. Returns undefined for unknown names and for the `start…` keys. */
export function stepOf(steps: OnboardingFlow | null, name: string | null | undefined): OnboardingStep | undefined {
  const step = steps && name && Object.hasOwn(steps, name) ? steps[name] : undefined;
  return typeof step === 'object' ? step : undefined;
}

const step = createSelector([flow, stepName], stepOf);

/**
 * The steps to restore after a restart: the history from the first step after sign-in, recognised by `allowBack:
 * "logout"`. Empty if a step in the history is no longer in the flow.
 */
const unfinished = createSelector(
  [flow, (state: Root) => state.onboarding.history],
  (steps, shown): readonly string[] => {
    const begin = shown.findLastIndex((name) => stepOf(steps, name)?.metas.allowBack === 'logout');
    return begin >= 0 && shown.every((name) => stepOf(steps, name)) ? shown.slice(begin) : [];
  },
);

export const selectors = {
  originalFlow,
  unfinished,
  /** The server's flow with this user's personalised steps applied. */
  flow,
  replaced,
  stepName,
  step,
  history: (state: Root) => state.onboarding.history,
  allowBack: (state: Root) => step(state)?.metas.allowBack === true,
  hookIsRunning: (state: Root) => state.onboarding.hookIsRunning,
};
