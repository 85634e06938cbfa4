import type { FlatListInstance } from 'react-native';

/**
 * A list that is hidden by another screen within 100 ms of its last movement takes itself to be at its start, and would
 * be blank when it shows again. One more event tells it where it stands.
 */
export function findPlace(list: FlatListInstance | null) {
  const node = list?.getScrollableNode() as unknown as HTMLElement | undefined;
  node?.dispatchEvent(new Event('scroll'));
}
