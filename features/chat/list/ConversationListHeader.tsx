import type { StackHeaderProps, StackNavigationOptions } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { commonStyles } from '@/common/components/theme/commonStyles';
import { FilterDropdown } from '@/common/components/fields/FilterDropdown';
import { Header } from '@/common/components/headers/Header';
import { Icon } from '@/common/components/icons/Icon';
import { LateralUserMenu } from '@/common/components/menus/LateralUserMenu';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useBackButton } from '@/common/components/hooks/useBackButton';
import { useSettled } from '@/common/components/hooks/useSettled';
import { NavigationService } from '@/src/core/NavigationService';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../data/conversations';
import type { ConversationDashboardEntry } from '../data/types';
import { conversationListHeaderStyles } from './ConversationListHeader.styles';

/** Route params that the header sets and the list screen reads. */
export type SearchParams = { isSearching?: boolean; search?: string };

/** The keyboard is dismissed this long after the last keystroke, to reveal the results. */
const KEYBOARD_DISMISS_DELAY_MS = 2000;
const TRANSPARENT_GRADIENT = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0)'] as const;

export const chatListHeaderOptions: StackNavigationOptions = {
  header: (props) => <ConversationListHeader {...props} />,
  gestureEnabled: false,
};

function ConversationListHeader({ route, navigation }: StackHeaderProps) {
  const { isSearching = false, search = '' } = (route.params ?? {}) as SearchParams;
  const { top } = useSafeAreaInsets();
  const setParams = (params: SearchParams) => navigation.setParams(params);
  const sheet = conversationListHeaderStyles.style;
  return (
    <View style={[commonStyles.style.shadow, sheet.header, { paddingTop: top }]}>
      {isSearching ? <SearchRow search={search} setParams={setParams} /> : <TitleRow setParams={setParams} />}
    </View>
  );
}

type RowProps = { setParams: (params: SearchParams) => void };

function SearchRow({ search, setParams }: RowProps & { search: string }) {
  const t = useLocalize();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const leave = () => setParams({ isSearching: false });
  useBackButton(true, leave);
  useEffect(() => () => clearTimeout(timer.current), []);

  function change(text: string) {
    setParams({ search: text });
    clearTimeout(timer.current);
    // Dismiss only an on-screen keyboard: with a hardware keyboard the field keeps its focus.
    timer.current = setTimeout(() => Keyboard.isVisible() && Keyboard.dismiss(), KEYBOARD_DISMISS_DELAY_MS);
  }
  const sheet = conversationListHeaderStyles.style;
  return (
    <>
      <Header.SearchField
        value={search}
        onChange={change}
        placeholder={t('search_conversations')}
        iconLeft="search"
        iconRight={search ? 'close-circled' : undefined}
        onPressRightAction={() => setParams({ search: '' })}
      />
      <Touchable onPress={leave}>
        <Text style={sheet.cancel}>{t('cancel')}</Text>
      </Touchable>
    </>
  );
}

const keyOf = ({ typeId, role }: Pick<ConversationDashboardEntry, 'typeId' | 'role'>) => `${typeId}${role ?? ''}`;

/** The header while search is closed: a dropdown that filters the conversations, and the search button. */
function TitleRow({ setParams }: RowProps) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const filter = useSelect(selectors.filter);
  const dashboard = useSelect(selectors.dashboard);
  const [isOpen, setOpen] = useState(false);
  const [lastChoice, setLastChoice] = useState<number>();
  const isSettled = useSettled();
  useEffect(() => {
    dispatch(actions.getConversationsDashboard());
  }, [dispatch]);

  const titleOf = ({ type, role }: ConversationDashboardEntry) => t(`message_list_${type}${role ?? ''}`);
  const current = Object.hasOwn(dashboard, keyOf(filter)) ? dashboard[keyOf(filter)] : undefined;
  const choices = Object.values(dashboard).filter(({ type }) => type);
  const values = choices.map((entry) => ({
    title: titleOf(entry),
    display: Boolean(entry.total) || Number(entry.typeId) === 0,
  }));

  function choose(index: number) {
    setOpen(false);
    if (index === lastChoice) return;
    setLastChoice(index);
    const { typeId, type, notion, role } = choices[index]!;
    dispatch(actions.setHeaderFilter({ typeId, notion, role }));
    Tracker.chat.select('filters chat conversation', { docTypeName: type, docTypeId: typeId });
  }
  function toggle() {
    // Ignore taps during the screen transition: they may belong to a double tap on the previous screen.
    if (!isSettled) return;
    Tracker.chat.click('filters chat conversation');
    setOpen(!isOpen);
  }
  function startSearch() {
    setParams({ isSearching: true, search: '' });
    Tracker.chat.search('search chat conversation');
  }

  const sheet = conversationListHeaderStyles.style;
  return (
    <>
      <View accessibilityRole="header" style={commonStyles.style.flex1}>
        <Touchable
          accessibilityHint={t('filter_conversations')}
          aria-expanded={isOpen}
          hitSlop={8}
          onPress={toggle}
          style={sheet.filter}
        >
          <Text numberOfLines={1} maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE} style={sheet.title}>
            {current && titleOf(current)}
          </Text>
          <Icon icon="triangle-down" size={12} style={sheet.glyph} />
        </Touchable>
      </View>
      <Header.IconButton icon="search" label={t('search_conversations')} onPress={startSearch} isLast />
      {/* The user menu is shown here only if the app has no home screen. */}
      {!NavigationService.hasRoute('home') && <LateralUserMenu />}
      <FilterDropdown
        visible={isOpen}
        values={values}
        selectedIndex={current ? choices.indexOf(current) : (lastChoice ?? 0)}
        onPress={choose}
        onClose={() => setOpen(false)}
        linearColors={TRANSPARENT_GRADIENT}
        containerStyle={sheet.choices}
        textStyle={sheet.choice}
        selectedStyle={sheet.chosen}
        buttonStyle={sheet.close}
        buttonColor={sheet.closeGlyph}
      />
    </>
  );
}
