import { usePreventRemove } from '@react-navigation/native';
import { useStore } from 'react-redux';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { askUser } from '@/platform/system/alert';
import * as app from '@/src/state/app';
import { selectors } from './data/profile';

/**
 * Restarts the app when the user leaves the screen, by any route, after a change that requires it. Shows an alert first
 * and clears cached data. Drafts and unsent changes are kept.
 */
export function useRestartOnLeaving() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectors.needRefresh>[0]>();
  const needRefresh = useSelect(selectors.needRefresh);
  usePreventRemove(needRefresh === 'refresh', async () => {
    // Signing out also removes the screen, but it resets `needRefresh`, so the app does not restart then.
    if (selectors.needRefresh(store.getState()) !== 'refresh') return;
    dispatch(app.actions.clearPersist());
    await askUser({ title: t('refresh_app_title'), message: t('refresh_app_message') }, [
      { answer: 'ok', label: t('ok') },
    ]);
    dispatch(app.actions.restart());
  });
}
