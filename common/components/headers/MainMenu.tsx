import { DrawerActions, useNavigation } from '@react-navigation/native';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useLocalize } from '@/src/state/storeHooks';
import { useAdminEntries } from '../menus/adminMenu';
import { HeaderButton } from './HeaderButton';

/** The button that opens the admin drawer. Renders nothing for users who may not open any admin screen. */
export function MainMenu() {
  const t = useLocalize();
  const entries = useAdminEntries();
  const navigation = useNavigation();
  if (entries.length === 0) return null;

  function toggle() {
    Tracker.menuAdmin.click('menuAdmin');
    navigation.dispatch(DrawerActions.toggleDrawer());
  }
  return <HeaderButton icon="menu" label={t('open_admin_menu')} onPress={toggle} />;
}
