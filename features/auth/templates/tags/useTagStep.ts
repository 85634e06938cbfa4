import * as onboarding from '@/features/auth/data/onboarding';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import * as meTags from '@/features/people/data/meTags';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** Saves the tags chosen in an onboarding step, then opens the next step. Replaces what this step saved earlier. */
export function useTagStep(stepName: string, clusterId: string) {
  const dispatch = useAppDispatch();
  const requestName = `saveTags${clusterId}`;
  const hasTagsToSave = useSelect(meTags.selectors.hasTagsToSave);
  const goNext = useStepSave(stepName, requestName);

  return {
    dispatch,
    goNext,
    /** Pass all selected tags, including unchanged ones: the back end deletes the tags that this step saved before. */
    save(selected: readonly meTags.ChosenTag[], skipReset = false) {
      dispatch(meTags.actions.clearKeepSelection());
      for (const tag of selected) dispatch(meTags.actions.addTagsToKeep(tag));
      dispatch(
        onboarding.actions.resetStepData(meTags.actions.requestSaveTags(requestName), skipReset || !hasTagsToSave),
      );
    },
  };
}
