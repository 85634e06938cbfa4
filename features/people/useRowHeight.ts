import { useWindowDimensions } from 'react-native';

/** The height of a row's text, in points. With large fonts, the name and the role can wrap. */
const textHeightFor = (scale: number) => (scale < 1.15 ? 42 : scale < 1.5 ? 62 : 72) * Math.max(scale, 1);

/** The height of a directory row at the user's font scale. Fixed, so that the list can use `getItemLayout`. */
export const useRowHeight = () => Math.ceil(26 + textHeightFor(useWindowDimensions().fontScale));
