import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useStore } from 'react-redux';
import * as auth from '@/features/auth/data/auth';
import { useLocalize } from '../connected';
import { isDiscarded } from './isDiscarded';

type Root = Parameters<typeof auth.selectors.logged>[0];

/** Whoever leaves a page with unsaved changes, by whatever way, is asked first, unless `isFree` says as they go that nothing is left to lose. */
export function useAskBeforeLeaving<State>(hasChanges: boolean, isFree: (state: State) => boolean) {
  const t = useLocalize();
  const navigation = useNavigation();
  const store = useStore<State & Root>();
  usePreventRemove(hasChanges, async ({ data: { action } }) => {
    // The end of a session leads away too.
    const mayGo = isFree(store.getState()) || !auth.selectors.logged(store.getState());
    // An opened notification may lead away under the question: the page that it leads to is not the one to leave.
    if (mayGo || ((await isDiscarded(t, 'event_discard')) && navigation.isFocused())) navigation.dispatch(action);
  });
}
