import { useEffect } from 'react';
import { Text, View } from 'react-native';
import * as notifications from '@/features/notifications/data/notifications';
import * as meTags from '@/features/people/data/meTags';
import { NavigationService } from '@/src/core/NavigationService';
import { toCapitalise } from '@/src/core/objects';
import type { RouteName } from '@/src/core/routeNames';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import type { RouteParams } from '@/src/state/navigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { LateralUserMenuContainer, useLateralUserMenu } from './LateralUserMenuContainer';
import { unreadText } from '../tabBar/NotificationBubble';
import { tabBarStyles } from '../tabBar/tabBar.styles';
import { lateralMenuStyles, MENU_MAX_FONT_SCALE } from './menus.styles';

/** The id of the user tag that hides the badges screen from a user's menu. */
const NO_BADGES_TAG = '1270';

type Entry = { label: string; icon: IconName; screenName: RouteName; screenParams?: RouteParams };

const entries: readonly Entry[] = [
  { label: 'profile', icon: 'profile', screenName: 'profile', screenParams: {} },
  { label: 'notifications', icon: 'notification', screenName: 'notifications' },
  { label: 'my_calendar', icon: 'planning', screenName: 'calendar' },
  { label: 'notes', icon: 'pencil', screenName: 'note' },
  { label: 'annuaire', icon: 'yearbook', screenName: 'annuaire' },
  { label: 'badges', icon: 'reward', screenName: 'badgesScreen' },
  { label: 'bookmark', icon: 'bookmark', screenName: 'bookmark', screenParams: { reverse: true } },
  { label: 'battle_progress', icon: 'battle', screenName: 'battles' },
  { label: 'ninja_game_progress', icon: 'games', screenName: 'gameProgress' },
  { label: 'settings', icon: 'parameters', screenName: 'settings', screenParams: { profile: null } },
];

/** The user menu at the right of the main header, with links to the user's personal screens. */
export function LateralUserMenu() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const tagIds = useSelect(meTags.selectors.tagIds);
  const unread = useSelect(notifications.selectors.count);
  useEffect(() => {
    if (tagIds.length === 0) dispatch(meTags.actions.requestLoadTags());
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the menu first shows
  }, []);

  const shown = entries.filter(
    ({ screenName }) =>
      NavigationService.hasRoute(screenName) && !(screenName === 'badgesScreen' && tagIds.includes(NO_BADGES_TAG)),
  );
  return (
    <LateralUserMenuContainer>
      {shown.map((entry) => (
        <NavigateItem
          key={entry.label}
          {...entry}
          label={toCapitalise(t(entry.label)) ?? ''}
          count={entry.screenName === 'notifications' ? unread : 0}
        />
      ))}
    </LateralUserMenuContainer>
  );
}

type ItemProps = Omit<Entry, 'screenName'> & {
  screenName?: RouteName;
  /** The unread count for the entry's badge. 0 hides the badge. */
  count?: number;
};

/** A menu entry that navigates to `screenName`. Without a `screenName`, a press does nothing. */
export function NavigateItem({ label, icon, screenName, screenParams, count = 0 }: ItemProps) {
  const { closeMenu } = useLateralUserMenu();
  const { navigate } = useRouter();
  const sheet = lateralMenuStyles.style;

  function press() {
    if (!screenName) return;
    Tracker.menu.click(screenName);
    closeMenu();
    navigate(screenName, screenParams);
  }
  return (
    <Touchable accessibilityRole="menuitem" onPress={press} style={sheet.entry}>
      <Icon icon={icon} size={24} style={sheet.icon} />
      <Text maxFontSizeMultiplier={MENU_MAX_FONT_SCALE} style={sheet.text}>
        {label}
      </Text>
      {count > 0 && (
        <View style={tabBarStyles.style.bubble}>
          <Text style={tabBarStyles.style.count}>{unreadText(count, undefined)}</Text>
        </View>
      )}
    </Touchable>
  );
}
