import { useEffect, useRef } from 'react';
import type { UnknownAction } from 'redux';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as onboarding from '@/features/auth/data/onboarding';
import * as app from '@/src/state/app';
import { forgetTyped } from './useTyped';

function moveOn(dispatch: (action: UnknownAction) => void, stepName: string) {
  dispatch(forgetTyped(stepName));
  dispatch(app.actions.clearDoneRequests());
  // It told of a failed try; this one has worked.
  dispatch(app.actions.setBannerConfig());
  dispatch(onboarding.actions.nextStep('continue'));
}

/**
 * For steps that save: when the named request has succeeded, the flow moves on. Only the step that the flow stands
 * on does so, since steps below it stay mounted and may wait for a request of the same name. Gives what moves on without
 * saving.
 */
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
