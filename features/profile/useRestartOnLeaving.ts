import { usePreventRemove } from '@react-navigation/native';
import { useStore } from 'react-redux';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { askUser } from '@/platform/system/alert';
import * as app from '@/src/state/app';
import { selectors } from './data/profile';

/**
 * Some changes take effect when the app starts anew. Whoever leaves the screen after one, by whatever way, is told so, and the
 * app begins again without what it has loaded. Drafts and what is not sent yet stay.
 */
export function useRestartOnLeaving() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectors.needRefresh>[0]>();
  const needRefresh = useSelect(selectors.needRefresh);
  usePreventRemove(needRefresh === 'refresh', async () => {
    // Signing out leads away too, and leaves nothing to start anew for.
    if (selectors.needRefresh(store.getState()) !== 'refresh') return;
    dispatch(app.actions.clearPersist());
    await askUser({ title: t('refresh_app_title'), message: t('refresh_app_message') }, [
      { answer: 'ok', label: t('ok') },
    ]);
    dispatch(app.actions.restart());
  });
}
