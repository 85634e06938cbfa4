import { useState } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import * as onboarding from '@/features/auth/data/onboarding';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import * as meProfile from '@/features/people/data/meProfile';

type Fields = Readonly<Record<string, string>>;

/**
 * For steps that fill the user's profile. `initial` holds the fields as they were when the step was opened; saving
 * them unchanged only moves on.
 */
export function useProfileStep<const Name extends string>(stepName: string, requestName: string, fieldNames: readonly Name[]) {
  const send = useSend();
  const profile = useSelect(meProfile.selectors.profile);
  const [initial] = useState(() => Object.fromEntries(fieldNames.map((name) => [name, textOf(profile[name])])) as Record<Name, string>);
  const { goNext } = useStepSave(stepName, requestName);

  function save(fields: Fields, before: Fields = initial) {
    const isChanged = Object.entries(fields).some(([name, value]) => value !== before[name]);
    if (isChanged) send(onboarding.actions.resetStepData(meProfile.actions.requestUpdateProfile(fields, requestName)));
    else goNext();
  }
  return { profile, initial, save, goNext };
}

export const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
