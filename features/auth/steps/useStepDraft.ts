import { draft } from '@/src/state/forms';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

type Texts = Readonly<Record<string, string>>;
const stepDraft = draft<Texts>('onboarding step');

/** The texts in a step's fields: saved values, replaced by what the user has typed since. Survives a restart. */
export function useStepDraft(stepName: string, saved: Texts) {
  const dispatch = useAppDispatch();
  const typed = useSelect(stepDraft.written, stepName);
  const type = (name: string) => (text: string) => dispatch(stepDraft.write(stepName, { ...typed, [name]: text }));
  return { values: { ...saved, ...typed }, type };
}

/** Discards a step's unsaved input. Dispatch it when leaving the step. */
export const clearStepDraft = (stepName: string) => stepDraft.write(stepName);
