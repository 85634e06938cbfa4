import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as appCache from '@/src/state/appCache';

type Texts = Readonly<Record<string, string>>;

const keyOf = (stepName: string) => `typed ${stepName}`;

/** The texts in a step's fields: saved values, replaced by what the user has typed since. Survives a restart. */
export function useStepDraft(stepName: string, saved: Texts) {
  const dispatch = useAppDispatch();
  const typed = useSelect(appCache.selectors.keyValue<Texts>, keyOf(stepName));
  const type = (name: string) => (text: string) =>
    dispatch(appCache.actions.setValue(keyOf(stepName), { ...typed, [name]: text }));
  return { values: { ...saved, ...typed }, type };
}

/** Discards a step's unsaved input. Dispatch it when leaving the step. */
export const clearStepDraft = (stepName: string) => appCache.actions.deleteKey(keyOf(stepName));
