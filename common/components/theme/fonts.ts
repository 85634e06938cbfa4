import { Roboto_300Light } from '@expo-google-fonts/roboto/300Light';
import { Roboto_400Regular } from '@expo-google-fonts/roboto/400Regular';
import { Roboto_500Medium } from '@expo-google-fonts/roboto/500Medium';
import { Roboto_700Bold } from '@expo-google-fonts/roboto/700Bold';
import { loadFontFiles } from '@/platform/system/fonts';
import LumacrestIcons from '../icons/LumacrestIcons.ttf';

/** Loads the theme's fonts and the icon font. Await it before rendering. On failure the system font is used. */
export const loadFonts = () =>
  loadFontFiles({
    LumacrestIcons,
    'Roboto-Light': Roboto_300Light,
    'Roboto-Regular': Roboto_400Regular,
    'Roboto-Medium': Roboto_500Medium,
    'Roboto-Bold': Roboto_700Bold,
  }).catch((error: unknown) => console.warn('fonts:', error));
