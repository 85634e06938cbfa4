import type { StackNavigationOptions } from '@react-navigation/stack';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LateralUserMenu } from '../menus/LateralUserMenu';
import { HeaderLogo } from './HeaderLogo';
import { mainHeaderStyles } from './MainHeader.styles';
import { MainMenu } from './MainMenu';

const HEIGHT = 50;

/** The header of the main screens: the admin menu for those who have one, the logo, and the user's own menu. */
export function MainHeader() {
  const { top } = useSafeAreaInsets();
  const sheet = mainHeaderStyles.style;
  return (
    <View style={[sheet.header, { height: top + HEIGHT, paddingTop: top }]}>
      <View style={sheet.logo}>
        <HeaderLogo />
      </View>
      <MainMenu />
      <View style={sheet.end}>
        <LateralUserMenu />
      </View>
    </View>
  );
}

export const mainStackOptions: StackNavigationOptions = { header: () => <MainHeader />, gestureEnabled: false };
