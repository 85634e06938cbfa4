import type { PressableProps } from 'react-native';

/** For everything to press: what makes the space bar work. Phones need nothing. */
export const spaceKey: PressableProps = {};
