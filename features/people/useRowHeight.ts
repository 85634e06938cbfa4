import { useWindowDimensions } from 'react-native';

/** Points for a name and a role. With large letters the role takes a second line, with very large ones the name, too. */
const wordsFor = (scale: number) => (scale < 1.15 ? 42 : scale < 1.5 ? 62 : 72) * Math.max(scale, 1);

/** A person's name and role, in the user's own text size, with air around them. All rows are equally high, so that the list knows its length without drawing it. */
export const useRowHeight = () => Math.ceil(26 + wordsFor(useWindowDimensions().fontScale));
