import { usePreventRemove } from '@react-navigation/native';
import { useEffect } from 'react';
import * as network from '@/src/state/network';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './data/profile';

/** Restarts the app when the user leaves this screen after saving a setting that needs it. Keeps unsent input. */
export function useRestartOnLeaving() {
  const dispatch = useAppDispatch();
  const isConnected = useSelect(network.selectors.isConnected);
  const needRefresh = useSelect(selectors.needRefresh);
  usePreventRemove(isConnected && needRefresh === 'refresh', () => dispatch(actions.requestRestart()));
  // If the screen closes while such a setting is still being saved, the restart follows.
  useEffect(() => () => void dispatch(actions.requestRestart()), [dispatch]);
}
