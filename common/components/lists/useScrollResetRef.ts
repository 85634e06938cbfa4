import { useEffect, useRef } from 'react';
import type { FlatListInstance } from 'react-native';

/** Returns a ref for a list of search results. The list scrolls back to the top whenever `text` changes. */
export function useScrollResetRef(text: string) {
  const list = useRef<FlatListInstance>(null);
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [text]);
  return list;
}
