import * as meProfile from '@/features/people/data/meProfile';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** The signed-in user's profile; an empty record until loaded. */
export function useMeProfile() {
  const dispatch = useAppDispatch();
  const profile = useSelect(meProfile.selectors.profile);
  return { profile, meLang: profile.lang, getProfile: () => dispatch(meProfile.actions.requestLoadProfile()) };
}
