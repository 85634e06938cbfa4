import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useRef } from 'react';
import { useStore } from 'react-redux';
import * as auth from '@/features/auth/data/auth';
import { useLocalize } from '../connected';
import { confirmDiscard } from './confirmDiscard';

type Root = Parameters<typeof auth.selectors.logged>[0];

/**
 * Asks for confirmation before the user leaves a screen with unsaved changes, unless `canLeave` returns true. The
 * returned ref tells whether the dialog is open. If `canLeave` turns true meanwhile, any answer closes the screen.
 */
export function useAskBeforeLeaving<State>(hasChanges: boolean, canLeave: (state: State) => boolean) {
  const t = useLocalize();
  const navigation = useNavigation();
  const store = useStore<State & Root>();
  const isAsking = useRef(false);
  usePreventRemove(hasChanges, async ({ data: { action } }) => {
    // Do not ask for confirmation when the screen closes because the user has signed out.
    const mayGo = () => canLeave(store.getState()) || !auth.selectors.logged(store.getState());
    if (mayGo()) return navigation.dispatch(action);
    isAsking.current = true;
    const isConfirmed = await confirmDiscard(t, 'event_discard');
    isAsking.current = false;
    // Check the focus: `dispatch` would close a screen that a notification opened during the dialog.
    if ((isConfirmed || mayGo()) && navigation.isFocused()) navigation.dispatch(action);
  });
  return isAsking;
}
