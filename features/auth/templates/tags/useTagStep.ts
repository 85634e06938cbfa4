import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as onboarding from '@/features/auth/data/onboarding';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import * as meTags from '@/features/people/data/meTags';

/**
 * What all tag steps share: choices wait in the store until the user goes on; then the back end forgets what the step
 * had stored, gets the new choice, and the flow moves. The extended list saves under the same name.
 */
export function useTagStep(stepName: string, clusterId: string) {
  const dispatch = useAppDispatch();
  const requestName = `saveTags${clusterId}`;
  const hasTagsToSave = useSelect(meTags.selectors.hasTagsToSave);
  const goNext = useStepSave(stepName, requestName);

  return {
    dispatch,
    goNext,
    /** The reset drops all of the step's tags on the back end, so `selected` is sent again, changed or not. */
    save(selected: readonly meTags.ChosenTag[], skipReset = false) {
      dispatch(meTags.actions.clearKeepSelection());
      for (const tag of selected) dispatch(meTags.actions.addTagsToKeep(tag));
      dispatch(
        onboarding.actions.resetStepData(meTags.actions.requestSaveTags(requestName), skipReset || !hasTagsToSave),
      );
    },
  };
}
