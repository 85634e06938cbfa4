import { useDispatch } from 'react-redux';
import * as meProfile from '@/features/people/data/meProfile';
import { useSelect } from '../connected';

/** The signed-in user's profile; an empty record until loaded. */
export function useMeProfile() {
  const dispatch = useDispatch();
  const profile = useSelect(meProfile.selectors.profile);
  return { profile, meLang: profile.lang, getProfile: () => void dispatch(meProfile.actions.requestLoadProfile()) };
}
