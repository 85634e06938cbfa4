import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as onboarding from '@/features/auth/data/onboarding';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import * as meTags from '@/features/people/data/meTags';

/**
 * Saving logic of all tag steps. Choices stay in the store until the user continues; then the back end resets the step,
 * the new tags are saved and the flow advances. `OnboardingMoreTagsScreen` uses the same request name.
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
