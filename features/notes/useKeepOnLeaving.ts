import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import * as auth from '@/features/auth/data/auth';

type Options = {
  navigation: StackNavigationProp<ParamListBase>;
  /** Asks the page for its last words; they come in a moment. */
  read: () => Promise<unknown>;
  /** Saves what it has said. */
  save: () => void;
};

/** Whoever leaves the editor, by whatever way, keeps what stands in it: the way goes on as soon as the page has told its last words. */
export function useKeepOnLeaving({ navigation, read, save }: Options) {
  const ask = useEffectEvent(read);
  const keep = useEffectEvent(save);
  const store = useStore<Parameters<typeof auth.selectors.logged>[0]>();
  useEffect(() => {
    let step: 'writing' | 'told' | 'leaving' | 'gone' = 'writing';
    // The finger that drags the editor away cannot type: what the page says now are its last words, and nothing has to wait.
    const frame = navigation.getParent<StackNavigationProp<ParamListBase>>();
    const ends = [
      frame?.addListener('gestureStart', () => void ask().then(() => (step = 'told'))),
      frame?.addListener('gestureCancel', () => (step = 'writing')),
      navigation.addListener('beforeRemove', (event) => {
        if (step === 'gone' || !navigation.isFocused()) return;
        // A sign-out must not be held back. Read from the store, because it navigates before the next render.
        if (!auth.selectors.logged(store.getState())) return;
        if (step === 'told') return keep();
        event.preventDefault();
        if (step === 'leaving') return;
        step = 'leaving';
        void ask().then(() => {
          keep();
          step = 'gone';
          navigation.dispatch(event.data.action);
        });
      }),
    ];
    return () => ends.forEach((end) => end?.());
  }, [navigation, store]);
}
