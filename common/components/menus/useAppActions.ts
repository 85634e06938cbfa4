import { useDispatch } from 'react-redux';
import { actions, type PopUpConfig } from '@/src/state/app';

/** The commands to the whole app that single components send. */
export function useAppActions() {
  const dispatch = useDispatch();
  return {
    logout: () => void dispatch(actions.logout('Hooks called')),
    setNotificationPopUp: (config?: PopUpConfig) => void dispatch(actions.setNotificationPopUp(config)),
  };
}
