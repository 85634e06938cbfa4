import { DrawerActions, useNavigation } from '@react-navigation/native';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { type Connected, connected } from '../connected';
import { adminEntries, adminRights } from '../menus/adminMenu';
import { HeaderButton } from './HeaderButton';

/** The button that opens the admin drawer. Renders nothing for users who may not open any admin screen. */
function MainMenuView({ canInvite, isBoGranted, t }: Connected<typeof adminRights>) {
  const navigation = useNavigation();
  if (adminEntries({ canInvite, isBoGranted }).length === 0) return null;

  function toggle() {
    Tracker.menuAdmin.click('menuAdmin');
    navigation.dispatch(DrawerActions.toggleDrawer());
  }
  return <HeaderButton icon="menu" label={t('open_admin_menu')} onPress={toggle} />;
}

export const MainMenu = connected(adminRights, {}, MainMenuView);
