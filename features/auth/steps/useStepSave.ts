import { useEffect, useRef } from 'react';
import type { UnknownAction } from 'redux';
import * as onboarding from '@/features/auth/data/onboarding';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { clearStepDraft } from './useStepDraft';

function moveOn(dispatch: (action: UnknownAction) => void, stepName: string) {
  dispatch(clearStepDraft(stepName));
  dispatch(app.actions.clearDoneRequests());
  // Hide the error banner of an earlier failed attempt.
  dispatch(app.actions.setBannerConfig());
  dispatch(onboarding.actions.nextStep('continue'));
}

/** Opens the next onboarding step when `requestName` succeeds. The returned function opens it without a save. */
export function useStepSave(stepName: string, requestName: string) {
  const dispatch = useAppDispatch();
  const request = useSelect(app.selectors.request, requestName);
  const isCurrent = useSelect(onboarding.selectors.stepName) === stepName;
  const wasSaved = useRef(request.success);

  useEffect(() => {
    const hasJustSaved = request.success && !wasSaved.current;
    wasSaved.current = request.success;
    if (hasJustSaved && isCurrent) moveOn(dispatch, stepName);
  }, [request.success, isCurrent, dispatch, stepName]);

  return () => moveOn(dispatch, stepName);
}
