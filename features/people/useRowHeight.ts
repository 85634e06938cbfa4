import { useWindowDimensions } from 'react-native';

/** A person's name and role, in the user's own text size, with air around them. All rows are equally high, so that the list knows its length without drawing it. */
export const useRowHeight = () => Math.ceil(26 + 42 * Math.max(useWindowDimensions().fontScale, 1));
