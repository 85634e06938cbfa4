import { usePreventRemove } from '@react-navigation/native';
import { useStore } from 'react-redux';
import { askUser } from '@/platform/system/alert';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { selectors } from './data/profile';

/** Restarts the app when the user leaves this screen after saving a setting that needs it. Keeps unsent input. */
export function useRestartOnLeaving() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectors.needRefresh>[0]>();
  const needRefresh = useSelect(selectors.needRefresh);
  usePreventRemove(needRefresh === 'refresh', async () => {
    // Don't restart after a sign-out, which also closes this screen and resets `needRefresh` in the store.
    if (selectors.needRefresh(store.getState()) !== 'refresh') return;
    dispatch(app.actions.clearPersist());
    await askUser({ title: t('refresh_app_title'), message: t('refresh_app_message') }, [
      { answer: 'ok', label: t('ok') },
    ]);
    dispatch(app.actions.restart());
  });
}
