import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as onboarding from '@/features/auth/data/onboarding';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import * as meTags from '@/features/people/data/meTags';

/**
 * Saving logic of all tag steps. Choices stay in the store until the user continues; then the back end clears the
 * step's old tags, the new ones are saved and the flow advances. `OnboardingMoreTagsScreen` saves under the same
 * request name, so its save advances the flow too.
 */
export function useTagStep(stepName: string, clusterId: string) {
  const dispatch = useAppDispatch();
  const requestName = `saveTags${clusterId}`;
  const hasTagsToSave = useSelect(meTags.selectors.hasTagsToSave);
  const goNext = useStepSave(stepName, requestName);

  return {
    dispatch,
    goNext,
    /** Saves all of `selected`, changed or not, because the back end first clears all of the step's tags. */
    save(selected: readonly meTags.ChosenTag[], skipReset = false) {
      dispatch(meTags.actions.clearKeepSelection());
      for (const tag of selected) dispatch(meTags.actions.addTagsToKeep(tag));
      dispatch(
        onboarding.actions.resetStepData(meTags.actions.requestSaveTags(requestName), skipReset || !hasTagsToSave),
      );
    },
  };
}
