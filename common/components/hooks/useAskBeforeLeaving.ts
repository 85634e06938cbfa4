import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useRef } from 'react';
import { useStore } from 'react-redux';
import * as auth from '@/features/auth/data/auth';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { confirmDiscard } from '../dialogs/confirmDiscard';

type Root = Parameters<typeof auth.selectors.logged>[0];

/**
 * Asks for confirmation before the user leaves a screen with unsaved changes, unless `canLeave` returns true. The
 * returned function closes the screen after a save. If the dialog is open then, any answer closes the screen.
 */
export function useAskBeforeLeaving<State>(hasChanges: boolean, canLeave: (state: State) => boolean = () => false) {
  const t = useLocalize();
  const navigation = useNavigation();
  const store = useStore<State & Root>();
  const { goBack } = useRouter();
  const isAsking = useRef(false);
  const isSaved = useRef(false);
  // Do not ask for confirmation when the screen closes because the user has signed out.
  const mayGo = () => isSaved.current || canLeave(store.getState()) || !auth.selectors.logged(store.getState());
  async function ask(action: Parameters<typeof navigation.dispatch>[0]) {
    isAsking.current = true;
    const hasStayed = NavigationService.captureFocusedScreen();
    const isConfirmed = await confirmDiscard(t, 'discard_changes');
    isAsking.current = false;
    NavigationService.question = undefined;
    // After a forced sign-out during the dialog, another screen is shown, and `dispatch` would close that one.
    if (!hasStayed()) return false;
    if (isConfirmed) navigation.dispatch(action);
    else if (mayGo()) navigation.goBack();
    // Another screen below may ask as well.
    return NavigationService.question ?? isConfirmed;
  }
  usePreventRemove(hasChanges, ({ data: { action } }) => {
    if (mayGo()) navigation.dispatch(action);
    else NavigationService.question = ask(action);
  });
  return function closeSaved() {
    isSaved.current = true;
    if (!isAsking.current) goBack();
  };
}
