import { usePreventRemove } from '@react-navigation/native';
import { useStore } from 'react-redux';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { askUser } from '@/platform/system/alert';
import * as app from '@/src/state/app';
import { selectors } from './data/profile';

/**
 * After the user has saved a setting that needs an app restart, restarts the app when they leave this screen in any
 * way. Shows an alert first and clears cached data, but keeps drafts and the outbox.
 */
export function useRestartOnLeaving() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectors.needRefresh>[0]>();
  const needRefresh = useSelect(selectors.needRefresh);
  usePreventRemove(needRefresh === 'refresh', async () => {
    // Signing out also removes this screen, and must not restart the app. It resets `needRefresh`, so read the current
    // value from the store.
    if (selectors.needRefresh(store.getState()) !== 'refresh') return;
    dispatch(app.actions.clearPersist());
    await askUser({ title: t('refresh_app_title'), message: t('refresh_app_message') }, [
      { answer: 'ok', label: t('ok') },
    ]);
    dispatch(app.actions.restart());
  });
}
