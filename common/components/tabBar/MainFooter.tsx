import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { View } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import { NavigationService } from '@/src/core/NavigationService';
import type { Translate } from '@/src/core/translate';
import type { RouteName } from '@/src/core/routeNames';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Wrapper } from '../Wrapper';
import type { IconName } from '../icons/Icon';
import { FooterIcon } from './FooterIcon';
import { NotificationBubble } from './NotificationBubble';
import { tabBarStyles } from './tabBar.styles';

type Page = 'home' | 'lesson' | 'ask' | 'chat' | 'library';
/** The tab that was pressed before, at first "home", and how many times in a row it was pressed again. */
export type PreviousPage = { page: Page; count: number };

type Entry = {
  page: Page;
  icon: IconName;
  label: string;
  routeName: RouteName;
  params: (previousPage: PreviousPage) => Record<string, unknown>;
  /** The route names on which this tab bar button is highlighted. */
  selectedOn: readonly string[];
};

const entries: readonly Entry[] = [
  {
    page: 'home',
    icon: 'home',
    label: 'footer_home',
    routeName: 'home',
    params: (previousPage) => ({ previousPage }),
    selectedOn: ['home'],
  },
  {
    page: 'lesson',
    icon: 'learn',
    label: 'footer_learn',
    routeName: 'lessonCategories',
    params: () => ({ defaultBackground: AppConstants.DEFAULT_BACKGROUND, isCorvanel: true }),
    selectedOn: ['lessonCategories', 'lessonCategory'],
  },
  {
    page: 'ask',
    icon: 'plus-circled',
    label: 'footer_ask',
    routeName: 'askStack',
    params: (previousPage) => ({ previousPage }),
    selectedOn: [],
  },
  {
    page: 'chat',
    icon: 'chat',
    label: 'footer_chat',
    routeName: 'chatStack',
    params: (previousPage) => ({ previousPage }),
    selectedOn: ['chat'],
  },
  {
    page: 'library',
    icon: 'section',
    label: 'footer_library',
    routeName: 'library',
    params: (previousPage) => ({ previousPage, defaultBackground: AppConstants.DEFAULT_BACKGROUND }),
    selectedOn: ['libraryStack'],
  },
];

type Props = Pick<BottomTabBarProps, 'state' | 'insets'> &
  Partial<Pick<BottomTabBarProps, 'navigation'>> & { t: Translate };

/** The bottom tab bar of the main screens. */
function MainFooterView({ state, insets, navigation, t }: Props) {
  const { navigate } = useRouter();
  const previous = useRef<PreviousPage>({ page: 'home', count: 0 });

  const tab = state.routes[state.index]!;
  // A tab has no navigation state until the user opens another screen in it.
  const screen = getFocusedRouteNameFromRoute(tab) ?? NavigationService.pathTo(tab.name).at(-1)?.first ?? '';
  // Hide the tab bar in a conversation and the other chat screens, which need the full height.
  if (tab.name === 'chatStack' && screen !== 'chat') return null;

  function press({ page, routeName, params, selectedOn }: Entry) {
    const { page: pageBefore, count } = previous.current;
    const isRepeated = page === pageBefore;
    // Pressing the selected tab scrolls its list to the top. The stack must not go back to its first screen: several tabs
    // share one stack.
    if (selectedOn.includes(screen))
      navigation?.emit({
        type: 'tabPress',
        target: tab.key,
        data: { behavior: { scrollToTop: true, popToTop: false } },
        canPreventDefault: true,
      });
    navigate(routeName, params({ page: pageBefore, count: isRepeated ? count + 1 : count }));
    previous.current = { page, count: isRepeated ? count + 1 : 0 };
  }

  const shown = entries.filter(({ routeName }) => NavigationService.hasRoute(routeName));
  // A single tab is useless, so render only the bottom safe area.
  if (shown.length < 2) return <View style={{ height: insets.bottom, backgroundColor: 'white' }} />;

  return (
    <View style={[tabBarStyles.style.bar, { paddingBottom: insets.bottom }]}>
      <View accessibilityRole="tablist" style={tabBarStyles.style.entries}>
        {shown.map((entry) => (
          <FooterIcon
            key={entry.page}
            icon={entry.icon}
            label={t(entry.label)}
            isSelected={entry.selectedOn.includes(screen)}
            onPress={() => press(entry)}
            badge={entry.page === 'chat' && <NotificationBubble style={tabBarStyles.style.badge} />}
          />
        ))}
      </View>
    </View>
  );
}

export const MainFooter = Wrapper()(MainFooterView);
