import { useStore } from 'react-redux';
import * as auth from '@/features/auth/data/auth';
import * as conversations from '@/features/chat/data/conversations';
import * as notes from '@/features/notes/data/notes';
import { askUser } from '@/platform/system/alert';
import { storedInput } from '@/src/core/storedInput';
import * as network from '@/src/state/network';
import * as outbox from '@/src/state/outbox';
import { useLocalize } from '@/src/state/storeHooks';
import { useAppActions } from './useAppActions';

type Root = Parameters<typeof auth.selectors.logged>[0] &
  Parameters<typeof conversations.selectors.hasUnsentMessages>[0] &
  Parameters<typeof outbox.selectors.hasUnsent>[0] &
  Parameters<typeof notes.selectors.hasUnsent>[0] &
  Parameters<typeof network.selectors.isConnected>[0];

/** How long a sign-out waits for unsent changes to be sent, before the user is warned that they would be lost. */
const SEND_TIMEOUT_MS = 1000;
const POLL_INTERVAL_MS = 50;

const hasUnsent = (state: Root) =>
  outbox.selectors.hasUnsent(state) ||
  conversations.selectors.hasUnsentMessages(state) ||
  notes.selectors.hasUnsent(state);

/**
 * Returns a function that resolves to false if unsent changes would be lost and the user chooses to stay, or if the
 * session has ended meanwhile: after a forced sign-out, a chosen one would delete what was left behind.
 */
export function useConfirmSignOut() {
  const t = useLocalize();
  const { getState } = useStore<Root>();

  const isAnyUnsent = async () => hasUnsent(getState()) || hasUnsent(await storedInput.addTo(getState()));

  async function isAllSent() {
    const end = Date.now() + SEND_TIMEOUT_MS;
    while (await isAnyUnsent()) {
      if (!network.selectors.isConnected(getState()) || Date.now() > end) return false;
      await new Promise((done) => setTimeout(done, POLL_INTERVAL_MS));
    }
    return true;
  }

  return async function confirmSignOut() {
    const answer =
      !(await isAllSent()) &&
      (await askUser({ title: t('logout_unsent_title'), message: t('logout_unsent_message') }, [
        { answer: 'stay', label: t('logout_unsent_stay'), isCancel: true },
        { answer: 'leave', label: t('logout') },
      ]));
    return answer !== 'stay' && auth.selectors.logged(getState());
  };
}

export function useSignOut() {
  const confirmSignOut = useConfirmSignOut();
  const { logout } = useAppActions();
  return async function signOut() {
    if (await confirmSignOut()) logout();
  };
}
