import { actions, type PopUpConfig } from '@/src/state/app';
import { useAppDispatch } from '@/src/state/storeHooks';

/** Returns two functions: one signs the user out, the other shows or closes the notification pop-up. */
export function useAppActions() {
  const dispatch = useAppDispatch();
  return {
    logout: () => dispatch(actions.logout('Hooks called')),
    setNotificationPopUp: (config?: PopUpConfig) => dispatch(actions.setNotificationPopUp(config)),
  };
}
