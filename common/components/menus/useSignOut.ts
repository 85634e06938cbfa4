import * as conversations from '@/features/chat/data/conversations';
import { askUser } from '@/platform/alert';
import * as outbox from '@/src/state/outbox';
import { useLocalize, useSelect } from '../connected';
import { useAppActions } from './useAppActions';

/** Signs out. What has not been sent goes with it for good, so whoever has such messages or changes is asked first. */
export function useSignOut() {
  const t = useLocalize();
  const { logout } = useAppActions();
  const hasUnsentMessages = useSelect(conversations.selectors.hasUnsentMessages);
  const hasUnsent = useSelect(outbox.selectors.hasUnsent) || hasUnsentMessages;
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
