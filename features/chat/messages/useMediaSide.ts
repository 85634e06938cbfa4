import { useWindowDimensions } from 'react-native';

/** Windows of browsers may be wide; a picture beside a text stays a picture beside a text. */
const WIDEST_PHONE = 480;
const MARGINS = 32;

/** The side, in points, of the square that pictures, films and galleries fill in a conversation. */
export function useMediaSide(): number {
  const { width } = useWindowDimensions();
  return Math.round(Math.min(width, WIDEST_PHONE) * 0.8) - MARGINS;
}
