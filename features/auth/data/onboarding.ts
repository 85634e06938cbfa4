import type { UnknownAction } from 'redux';
import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';

type Fields = Readonly<Record<string, unknown>>;

/** One onboarding screen, as the back end describes it. */
export type OnboardingStep = {
  /** Key of the component that renders this step, among the registered "onboarding" templates. */
  template: string;
  /** Value of the header's progress bar, 0 to 1. */
  progress?: number;
  /** The step's texts and content. The keys depend on the template. */
  datas: Fields;
  /** The step's options. E.g. `allowBack` is 'none' for no back button, or 'logout' if going back signs out. */
  metas: Fields;
  /** The ways to leave this step: maps a route name (e.g. "button1") to the next step's name, or to `FLOW_END`. */
  routes: Readonly<Record<string, string>>;
};

/** The onboarding steps by name. Keys such as `start` don't hold a step, but the name of the step to begin with. */
export type OnboardingFlow = Readonly<Record<string, OnboardingStep | string>>;

/** Used in a step's `routes` in place of a next step's name, to end the onboarding. */
export const FLOW_END = '@onboardingComplete';

/** The onboarding steps, and which step the user has reached. */
export type OnboardingState = {
  /** The onboarding steps from the back end. Null until loaded; kept until the app closes. */
  originalFlow: OnboardingFlow | null;
  /** Steps adapted to this user, e.g. to greet them by name. They override the steps in `originalFlow`. */
  replaced: OnboardingFlow;
  stepName: string | null;
  /** Names of the steps shown so far, the current one last. Persisted, so that onboarding resumes after a restart. */
  history: readonly string[];
  /** True while the app prepares the next step, e.g. refreshes permissions. Not related to React hooks. */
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
  /** Opens the next onboarding step. `nextRouteName` is a key of the current step's `routes`, such as "button1". */
  nextStep: action('onboarding next step', (nextRouteName: string) => ({ nextRouteName })),
  /** Like `nextStep`, but right after a sign-in: opens the app if the user has completed the onboarding before. */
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
  /** Deletes what a signed-in user saved in this step, then dispatches `nextAction`. `skipReset` keeps the data. */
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

/** Finds an onboarding step by name. Undefined if there is no such step. */
export function stepOf(steps: OnboardingFlow | null, name: string | null | undefined): OnboardingStep | undefined {
  const step = steps && name && Object.hasOwn(steps, name) ? steps[name] : undefined;
  return typeof step === 'object' ? step : undefined;
}

const step = createSelector([flow, stepName], stepOf);

/** Names of the steps to restore after an app restart. Empty if the server has removed any of them. */
const unfinished = createSelector(
  [flow, (state: Root) => state.onboarding.history],
  (steps, shown): readonly string[] => {
    // Begin with the last step whose back button signs out: the user can't go back to the steps before it.
    const begin = shown.findLastIndex((name) => stepOf(steps, name)?.metas.allowBack === 'logout');
    return begin >= 0 && shown.every((name) => stepOf(steps, name)) ? shown.slice(begin) : [];
  },
);

export const selectors = {
  originalFlow,
  unfinished,
  /** The onboarding steps, including those that were adapted to this user. */
  flow,
  replaced,
  stepName,
  step,
  history: (state: Root) => state.onboarding.history,
  allowBack: (state: Root) => step(state)?.metas.allowBack === true,
  hookIsRunning: (state: Root) => state.onboarding.hookIsRunning,
};
