import { useWindowDimensions } from 'react-native';

/** Windows of browsers may be wide; a picture beside a text stays a picture beside a text. */
const WIDEST_PHONE = 480;
const MARGINS = 32;

const usePhoneWidth = () => Math.min(useWindowDimensions().width, WIDEST_PHONE);

/** What a bubble shows of itself around a medium. A picture without one is so much larger: it ends where the bubbles around it do. */
export const FRAME = 3;

/** The side, in points, of the square that pictures, films and galleries fill in a conversation. */
export const useMediaSide = () => Math.round(usePhoneWidth() * 0.8) - MARGINS;

export const useStickerSide = () => Math.round(usePhoneWidth() * 0.3) - 25;
