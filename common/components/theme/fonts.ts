import { Roboto_300Light } from '@expo-google-fonts/roboto/300Light';
import { Roboto_400Regular } from '@expo-google-fonts/roboto/400Regular';
import { Roboto_500Medium } from '@expo-google-fonts/roboto/500Medium';
import { Roboto_700Bold } from '@expo-google-fonts/roboto/700Bold';
import { loadFontFiles } from '@/platform/system/fonts';
import LumacrestIcons from '../icons/LumacrestIcons.ttf';

/** Loads the typefaces that the theme names, and the icons. Await it before the first screen; a file that fails leaves the system's typeface. */
export const loadFonts = () =>
  loadFontFiles({
    LumacrestIcons,
    'Roboto-Light': Roboto_300Light,
    'Roboto-Regular': Roboto_400Regular,
    'Roboto-Medium': Roboto_500Medium,
    'Roboto-Bold': Roboto_700Bold,
  }).catch((error: unknown) => console.warn('fonts:', error));
