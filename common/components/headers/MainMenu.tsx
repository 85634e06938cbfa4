import { DrawerActions, useNavigation } from '@react-navigation/native';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { type Connected, connected } from '../connected';
import { HeaderButton } from './HeaderButton';

type Root = Parameters<typeof grants.selectors.hasGrant>[0];

const mapSelectors = { canInvite: (state: Root) => grants.selectors.hasGrant(state, 'manageInvite'), isBoGranted: me.selectors.isBoGranted };

/** Opens the admin menu, for those who have one. */
function MainMenuView({ canInvite, isBoGranted, t }: Connected<typeof mapSelectors>) {
  const navigation = useNavigation();
  if (!canInvite && !isBoGranted) return null;

  function toggle() {
    Tracker.menuAdmin.click('menuAdmin');
    navigation.dispatch(DrawerActions.toggleDrawer());
  }
  return <HeaderButton icon="menu" label={t('open_admin_menu')} onPress={toggle} />;
}

export const MainMenu = connected(mapSelectors, {}, MainMenuView);
