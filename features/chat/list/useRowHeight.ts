import { useWindowDimensions } from 'react-native';

/** The three lines of a conversation's row, in the user's own text size, with air around them. All rows are equally high. */
export const useRowHeight = () => Math.ceil(25 + 65 * Math.max(useWindowDimensions().fontScale, 1));
