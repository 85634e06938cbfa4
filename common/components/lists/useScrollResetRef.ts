import { useEffect, useRef } from 'react';
import type { FlatListInstance } from 'react-native';

/** The `ref` of a list that answers what is typed: each new text shows its answer from the beginning, however far one had scrolled. */
export function useScrollResetRef(text: string) {
  const list = useRef<FlatListInstance>(null);
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [text]);
  return list;
}
