import { useDispatch } from 'react-redux';
import { actions, type PopUpConfig } from '@/src/state/app';

/** Returns two functions that dispatch app-wide actions: signing out, and setting the notification pop-up. */
export function useAppActions() {
  const dispatch = useDispatch();
  return {
    logout: () => void dispatch(actions.logout('Hooks called')),
    setNotificationPopUp: (config?: PopUpConfig) => void dispatch(actions.setNotificationPopUp(config)),
  };
}
