import { useDispatch } from 'react-redux';
import { actions, type PopUpConfig } from '@/src/state/app';

/** Returns two functions: one signs the user out, the other shows or closes the notification pop-up. */
export function useAppActions() {
  const dispatch = useDispatch();
  return {
    logout: () => void dispatch(actions.logout('Hooks called')),
    setNotificationPopUp: (config?: PopUpConfig) => void dispatch(actions.setNotificationPopUp(config)),
  };
}
