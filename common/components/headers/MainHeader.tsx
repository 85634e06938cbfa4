import type { StackNavigationOptions } from '@react-navigation/stack';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize } from '@/src/state/storeHooks';
import { LateralUserMenu } from '../menus/LateralUserMenu';
import { HeaderLogo } from './HeaderLogo';
import { mainHeaderStyles } from './MainHeader.styles';
import { MainMenu } from './MainMenu';

const HEIGHT = 50;

/** The titles that screen readers announce, as translation keys by route name. The header itself shows the logo. */
const TITLES: Readonly<Record<string, string>> = {
  home: 'footer_home',
  lessonCategories: 'footer_learn',
  libraryStack: 'footer_library',
};

/** The header of the main screens: the admin menu button (for admins), the logo, and the user menu. */
export function MainHeader({ routeName = '' }: { routeName?: string }) {
  const t = useLocalize();
  const title = TITLES[routeName];
  const { top } = useSafeAreaInsets();
  const sheet = mainHeaderStyles.style;
  return (
    <View style={[sheet.header, { height: top + HEIGHT, paddingTop: top }]}>
      <View accessible accessibilityRole="header" accessibilityLabel={title && t(title)} style={sheet.logo}>
        <HeaderLogo />
      </View>
      <MainMenu />
      <View style={sheet.end}>
        <LateralUserMenu />
      </View>
    </View>
  );
}

export const mainStackOptions: StackNavigationOptions = {
  header: ({ route }) => <MainHeader routeName={route.name} />,
  gestureEnabled: false,
};
