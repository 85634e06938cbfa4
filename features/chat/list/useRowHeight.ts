import { useWindowDimensions } from 'react-native';

/** The fixed height of a conversation row: three lines at the user's font scale, plus padding. */
export const useRowHeight = () => Math.ceil(25 + 65 * Math.max(useWindowDimensions().fontScale, 1));
