import { useWindowDimensions } from 'react-native';

/** Caps the media size in wide browser windows. */
const MAX_LAYOUT_WIDTH = 480;
const MARGINS = 32;

const usePhoneWidth = () => Math.min(useWindowDimensions().width, MAX_LAYOUT_WIDTH);

/** Padding around an image in a bubble. Without a bubble, the image itself is larger by this much on each side. */
export const MEDIA_PADDING = 3;

/** Side length, in points, of image, video and gallery messages. */
export const useMediaSide = () => Math.round(usePhoneWidth() * 0.8) - MARGINS;

export const useStickerSide = () => Math.round(usePhoneWidth() * 0.3) - 25;
