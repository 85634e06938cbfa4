import type { UnknownAction } from 'redux';
import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';

type Fields = Readonly<Record<string, unknown>>;

/** One screen of the flow, as the back end describes it. */
export type OnboardingStep = {
  /** Key of the step's screen template in the category "onboarding". */
  template: string;
  /** Filled part of the header's progress bar, 0 to 1. */
  progress?: number;
  /** Texts and content; which keys there are is the template's matter. */
  datas: Fields;
  /** Behaviour; `allowBack` is true, "enabled", "logout" or "none". */
  metas: Fields;
  /** Where each way out of the step leads: a step name or `FLOW_END`. */
  routes: Readonly<Record<string, string>>;
};

/** Steps by name, beside the names of the steps to start with: `start`, `startLogged` and `startLoggedKestova`. */
export type OnboardingFlow = Readonly<Record<string, OnboardingStep | string>>;

/** The route target that ends the flow. */
export const FLOW_END = '@onboardingComplete';

/**
 * The steps that lead a user into the app, and where in them the user stands. The served flow is kept for the run;
 * everything else ends with the user.
 */
export type OnboardingState = {
  /** As the back end served it; null until loaded. */
  originalFlow: OnboardingFlow | null;
  /** What this user gets in place of the served steps and start names. */
  replaced: OnboardingFlow;
  stepName: string | null;
  /** Every step shown since the flow began; the last is the one on screen. Stored, so that a closed app opens where it was. */
  history: readonly string[];
  /** The app is working out where a route leads; steps show that they wait. */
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
  /** Leaves the step by one of its routes. */
  nextStep: action('onboarding next step', (nextRouteName: string) => ({ nextRouteName })),
  /** The same right after a sign-in: who has been through the steps before goes straight into the app. */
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
  /** Has the back end forget what the step on screen had stored, then sends `nextAction`. */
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

/** The step of that name; nothing for an unknown name and for the start names. */
export function stepOf(steps: OnboardingFlow | null, name: string | null | undefined): OnboardingStep | undefined {
  const step = steps && name && Object.hasOwn(steps, name) ? steps[name] : undefined;
  return typeof step === 'object' ? step : undefined;
}

const step = createSelector([flow, stepName], stepOf);

/** The steps since the sign-in, for as long as all of them are still served: before it, the way back signs out. */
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
  /** The served flow with what this user gets in its place. */
  flow,
  replaced,
  stepName,
  step,
  history: (state: Root) => state.onboarding.history,
  allowBack: (state: Root) => step(state)?.metas.allowBack === true,
  hookIsRunning: (state: Root) => state.onboarding.hookIsRunning,
};
