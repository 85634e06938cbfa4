import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { confirmDiscard } from '@/common/components/dialogs/confirmDiscard';
import * as auth from '@/features/auth/data/auth';
import { NavigationService } from '@/src/core/NavigationService';
import { useLocalize } from '@/src/state/storeHooks';

type Options = {
  navigation: StackNavigationProp<ParamListBase>;
  /** Reads the latest content from the editor page. Resolves to false if the page does not respond. */
  read: () => Promise<boolean>;
  /** Saves the note's current content. */
  save: () => void;
};

/**
 * Saves the note however the user leaves the editor. Delays the navigation until the latest content has been read, and
 * asks for confirmation if it cannot be read.
 */
export function useSaveOnLeave({ navigation, read, save }: Options) {
  const t = useLocalize();
  const confirmLoss = useEffectEvent(() => confirmDiscard(t, 'note_editor_no_answer'));
  const readContent = useEffectEvent(read);
  const saveContent = useEffectEvent(save);
  const store = useStore<Parameters<typeof auth.selectors.logged>[0]>();
  useEffect(() => {
    let step: 'writing' | 'swiping' | 'contentRead' | 'leaving' | 'left' = 'writing';
    async function leave(action: Parameters<typeof navigation.dispatch>[0]) {
      step = 'leaving';
      const hasStayed = NavigationService.captureFocusedScreen();
      // After a forced sign-out, another screen is shown. Don't ask there, and `dispatch` would close that one.
      const canLeave = (await readContent()) || (hasStayed() && (await confirmLoss()));
      NavigationService.question = undefined;
      const isLeaving = canLeave && hasStayed();
      step = isLeaving ? 'left' : 'writing';
      if (!isLeaving) return false;
      saveContent();
      navigation.dispatch(action);
      return true;
    }
    /** Reads the note when a swipe-back gesture starts, so that the screen can close at once when the gesture ends. */
    async function readOnSwipe() {
      if (step !== 'writing') return;
      step = 'swiping';
      if ((await readContent()) && step === 'swiping') step = 'contentRead';
    }
    /** After an unfinished swipe, the screen moves back into place, and the user may continue to write. */
    function resetSwipe(isClosing: boolean) {
      if (!isClosing && (step === 'swiping' || step === 'contentRead')) step = 'writing';
    }
    const parent = navigation.getParent<StackNavigationProp<ParamListBase>>();
    const unsubscribers = [
      parent?.addListener('gestureStart', () => void readOnSwipe()),
      parent?.addListener('transitionStart', ({ data }) => resetSwipe(data.closing)),
      navigation.addListener('beforeRemove', (event) => {
        if (step === 'left' || !navigation.isFocused()) return;
        // After a sign-out, don't save the note. Read the store, because the last render was before the sign-out.
        if (!auth.selectors.logged(store.getState())) return;
        if (step === 'contentRead') return saveContent();
        event.preventDefault();
        if (step !== 'leaving') NavigationService.question = leave(event.data.action);
      }),
    ];
    return () => unsubscribers.forEach((unsubscribe) => unsubscribe?.());
  }, [navigation, store]);
}
