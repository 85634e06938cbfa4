import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import * as auth from '@/features/auth/data/auth';

type Options = {
  navigation: StackNavigationProp<ParamListBase>;
  /** Reads the latest content from the editor page. */
  read: () => Promise<unknown>;
  /** Saves the note's current content. */
  save: () => void;
};

/** Saves the note however the user leaves the editor. Delays the navigation until the latest content has been read. */
export function useSaveOnLeave({ navigation, read, save }: Options) {
  const readContent = useEffectEvent(read);
  const saveContent = useEffectEvent(save);
  const store = useStore<Parameters<typeof auth.selectors.logged>[0]>();
  useEffect(() => {
    let step: 'writing' | 'contentRead' | 'leaving' | 'left' = 'writing';
    const parent = navigation.getParent<StackNavigationProp<ParamListBase>>();
    const unsubscribers = [
      // Read the note when a swipe-back gesture starts, so that the screen can close at once when the gesture ends.
      parent?.addListener('gestureStart', () => void readContent().then(() => (step = 'contentRead'))),
      parent?.addListener('gestureCancel', () => (step = 'writing')),
      navigation.addListener('beforeRemove', (event) => {
        if (step === 'left' || !navigation.isFocused()) return;
        // After a sign-out, don't save the note. Read the store, because the last render was before the sign-out.
        if (!auth.selectors.logged(store.getState())) return;
        if (step === 'contentRead') return saveContent();
        event.preventDefault();
        if (step === 'leaving') return;
        step = 'leaving';
        void readContent().then(() => {
          saveContent();
          step = 'left';
          navigation.dispatch(event.data.action);
        });
      }),
    ];
    return () => unsubscribers.forEach((unsubscribe) => unsubscribe?.());
  }, [navigation, store]);
}
