import * as conversations from '@/features/chat/data/conversations';
import { askUser } from '@/platform/alert';
import { useLocalize, useSelect } from '../connected';
import { useAppActions } from './useAppActions';

/** Signs out. Messages that have not been sent go with it for good, so whoever has some is asked first. */
export function useSignOut() {
  const t = useLocalize();
  const { logout } = useAppActions();
  const hasUnsent = useSelect(conversations.selectors.hasUnsentMessages);
  return async function signOut() {
    const answer =
      hasUnsent &&
      (await askUser({ title: t('logout_unsent_title'), message: t('logout_unsent_message') }, [
        { answer: 'stay', label: t('logout_unsent_stay'), isCancel: true },
        { answer: 'leave', label: t('logout') },
      ]));
    if (answer !== 'stay') logout();
  };
}
