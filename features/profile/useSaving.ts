import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useRef } from 'react';
import { useStore } from 'react-redux';
import { useLocalize } from '@/common/components/connected';
import { useOwnRequest } from '@/common/components/useOwnRequest';
import * as auth from '@/features/auth/data/auth';
import { askUser } from '@/platform/alert';

type Options = { requestName: string; hasChanges: boolean; onSaved?: () => void };

/** A page whose changes a named request saves: it closes when that has gone well. Whoever leaves before, by whatever way, is asked first. */
export function useSaving({ requestName, hasChanges, onSaved }: Options) {
  const t = useLocalize();
  const navigation = useNavigation();
  const store = useStore<Parameters<typeof auth.selectors.logged>[0]>();
  const isSaved = useRef(false);
  const request = useOwnRequest(requestName, () => {
    onSaved?.();
    isSaved.current = true;
    navigation.goBack();
  });
  usePreventRemove(hasChanges && !request.isRunning, async ({ data: { action } }) => {
    // The end of a session leads away too.
    const isFree = isSaved.current || !auth.selectors.logged(store.getState());
    const buttons = [
      { answer: 'stay', label: t('camera_discard_no'), isCancel: true },
      { answer: 'leave', label: t('camera_discard_yes') },
    ] as const;
    if (isFree || (await askUser({ title: t('event_discard') }, buttons)) === 'leave') navigation.dispatch(action);
  });
  return request;
}
