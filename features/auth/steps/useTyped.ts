import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as appCache from '@/src/state/appCache';

type Texts = Readonly<Record<string, string>>;

const keyOf = (stepName: string) => `typed ${stepName}`;

/** What the fields of a step hold: the user's saved texts until they type, and then what they type, also when the phone closes the app. */
export function useTyped(stepName: string, saved: Texts) {
  const dispatch = useAppDispatch();
  const typed = useSelect(appCache.selectors.keyValue<Texts>, keyOf(stepName));
  const type = (name: string) => (text: string) =>
    dispatch(appCache.actions.setValue(keyOf(stepName), { ...typed, [name]: text }));
  return { values: { ...saved, ...typed }, type };
}

/** For when the step is left: from here on the saved texts hold. */
export const forgetTyped = (stepName: string) => appCache.actions.deleteKey(keyOf(stepName));
