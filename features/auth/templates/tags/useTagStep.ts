import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as onboarding from '@/features/auth/data/onboarding';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import * as meTags from '@/features/people/data/meTags';

/**
 * Saving logic of the onboarding steps in which the user chooses tags. On Continue, the back end clears the tags that
 * the step saved earlier, the chosen ones are saved and the onboarding advances. It also advances when the user saves
 * in the full tag list (`OnboardingMoreTagsScreen`).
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
