import { useDispatch } from 'react-redux';
import { actions, type PopUpConfig } from '@/src/state/app';

/** App-wide actions, bound to `dispatch`. */
export function useAppActions() {
  const dispatch = useDispatch();
  return {
    logout: () => void dispatch(actions.logout('Hooks called')),
    setNotificationPopUp: (config?: PopUpConfig) => void dispatch(actions.setNotificationPopUp(config)),
  };
}
