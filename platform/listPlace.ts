import type { FlatListInstance } from 'react-native';

/** A phone's list always knows where it stands. */
export function findPlace(_list: FlatListInstance | null) {}
