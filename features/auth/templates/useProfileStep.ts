import * as onboarding from '@/features/auth/data/onboarding';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import * as meProfile from '@/features/people/data/meProfile';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** For onboarding steps that edit the profile: saves the fields if they have changed, then opens the next step. */
export function useProfileStep(stepName: string, requestName: string) {
  const dispatch = useAppDispatch();
  const saved = useSavedText();
  const goNext = useStepSave(stepName, requestName);

  function save(fields: Readonly<Record<string, string>>) {
    const isChanged = Object.entries(fields).some(([name, value]) => value !== saved(name));
    if (isChanged)
      dispatch(onboarding.actions.resetStepData(meProfile.actions.requestUpdateProfile(fields, requestName)));
    else goNext();
  }
  return { saved, save, goNext };
}

/** Returns a getter for the profile's text fields. A missing field reads as "". */
export function useSavedText() {
  const profile = useSelect(meProfile.selectors.profile);
  return (field: string) => {
    const value = profile[field];
    return typeof value === 'string' ? value : '';
  };
}
