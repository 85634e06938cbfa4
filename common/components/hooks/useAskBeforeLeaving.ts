import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useStore } from 'react-redux';
import * as auth from '@/features/auth/data/auth';
import { useLocalize } from '../connected';
import { confirmDiscard } from './confirmDiscard';

type Root = Parameters<typeof auth.selectors.logged>[0];

/** Asks for confirmation before the user leaves a screen with unsaved changes, unless `canLeave` returns true. */
export function useAskBeforeLeaving<State>(hasChanges: boolean, canLeave: (state: State) => boolean) {
  const t = useLocalize();
  const navigation = useNavigation();
  const store = useStore<State & Root>();
  usePreventRemove(hasChanges, async ({ data: { action } }) => {
    // Do not ask for confirmation when the screen closes because the user has signed out.
    const mayGo = canLeave(store.getState()) || !auth.selectors.logged(store.getState());
    // Check the focus: `dispatch` would close a screen that a notification opened during the dialog.
    if (mayGo || ((await confirmDiscard(t, 'event_discard')) && navigation.isFocused())) navigation.dispatch(action);
  });
}
