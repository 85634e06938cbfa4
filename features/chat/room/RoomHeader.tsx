import type { StackHeaderProps, StackNavigationOptions } from '@react-navigation/stack';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from '@/common/components/headers/BackButton';
import { Header } from '@/common/components/headers/Header';
import { Icon, type IconName } from '@/common/components/icons/Icon';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useBackButton } from '@/common/components/hooks/useBackButton';
import { useSettled } from '@/common/components/hooks/useSettled';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import type { DisplayedConversation } from '../data/conversationDisplay';
import { findConversation } from '../data/conversations';
import { isArchived } from '../data/listing';
import { useConversationDisplay } from '../useConversationDisplay';
import { roomHeaderStyles } from './RoomHeader.styles';
import type { StartPopUp } from './useStartPopUp';

/** The parameters of the route `conversationRoom`. */
export type RoomParams = {
  conversationId?: string;
  /** The members of a conversation to create. A single id creates a one-to-one chat, unless `groupType` is set. */
  newUserIds?: readonly string[];
  groupType?: boolean;
  /** The id of a message to scroll to. */
  messageId?: string;
  isSearching?: boolean;
  search?: string;
  /** Pass false to keep the search field from taking focus. */
  autoFocus?: boolean;
  startPopUp?: StartPopUp;
};

/** The header's height without the status bar. */
const HEADER_HEIGHT = 56;

export const roomHeaderOptions: StackNavigationOptions = { header: (props) => <RoomHeader {...props} /> };

type Props = Pick<StackHeaderProps, 'route' | 'navigation'>;

/** The room's header: the conversation's title and avatar, or the search field. */
function RoomHeader({ route, navigation }: Props) {
  const { isSearching = false, search = '', autoFocus = true } = (route.params ?? {}) as RoomParams;
  const { top } = useSafeAreaInsets();
  const setParams = (params: RoomParams) => navigation.setParams(params);
  const leaveSearch = () => setParams({ isSearching: false });
  useBackButton(isSearching, leaveSearch);
  return (
    <View style={[roomHeaderStyles.style.header, { paddingTop: top }]}>
      {isSearching ? (
        <SearchRow
          value={search}
          autoFocus={autoFocus}
          onChange={(text) => setParams({ search: text })}
          onClose={leaveSearch}
        />
      ) : (
        <Title
          params={(route.params ?? {}) as RoomParams}
          onSearch={() => setParams({ isSearching: true, search: '' })}
        />
      )}
    </View>
  );
}

function Title({ params: { conversationId, newUserIds }, onSearch }: { params: RoomParams; onSearch: () => void }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate, goBack: leave } = useRouter();
  const stored = useSelect(findConversation, conversationId);
  const shown: DisplayedConversation =
    stored ??
    (newUserIds && {
      type: newUserIds.length === 1 ? 'MONO' : 'GROUP',
      users: newUserIds.map((userId) => ({ userId })),
    });
  const { title, pictures, others, presence } = useConversationDisplay(shown);
  const sheet = roomHeaderStyles.style;
  const [contact] = others.length === 1 ? others : [];
  /** Disables the buttons during the screen transition: a double tap on the previous screen could hit them. */
  const disabled = !useSettled();

  function goBack() {
    dispatch(app.actions.setNotificationPopUp());
    leave();
  }
  function openContact() {
    Tracker.chat.click('profile', { userId: contact?.userId });
    if (contact) navigate('userProfile', { userId: contact.userId });
  }
  function openProfile() {
    Tracker.chat.click('conversationProfile');
    navigate('conversationProfile', { conversationId });
  }

  const hasProfileScreen = stored && !isArchived(stored) && NavigationService.hasRoute('conversationProfile');
  const canOpenContact = contact !== undefined && NavigationService.hasRoute('userProfile');
  const canOpen = canOpenContact || hasProfileScreen;
  return (
    <View style={[sheet.row, { height: HEADER_HEIGHT }]}>
      <BackButton onPress={goBack} style={sheet.back} />
      <View accessibilityRole="header" style={sheet.heading}>
        <Touchable
          accessibilityRole={canOpen ? 'button' : undefined}
          disabled={!canOpen || disabled}
          activeOpacity={0.9}
          onPress={canOpenContact ? openContact : openProfile}
          style={sheet.face}
        >
          <Text numberOfLines={1} maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE} style={sheet.title}>
            {title}
          </Text>
          <ProfilePicture
            pictures={pictures}
            userStatus={shown && presence}
            borderColor="white"
            containerStyle={sheet.picture}
          />
        </Touchable>
      </View>
      {stored && <HeaderIcon icon="search" label={t('search')} onPress={onSearch} disabled={disabled} />}
      {hasProfileScreen && (
        <HeaderIcon icon="more" label={t('group_informations')} onPress={openProfile} disabled={disabled} />
      )}
    </View>
  );
}

const HeaderIcon = ({
  icon,
  label,
  ...props
}: {
  icon: IconName;
  label: string;
  onPress: () => void;
  disabled: boolean;
}) => (
  <Touchable accessibilityLabel={label} {...props} style={roomHeaderStyles.style.button}>
    <Icon icon={icon} size={22} style={roomHeaderStyles.style.glyph} />
  </Touchable>
);

type SearchProps = { value: string; autoFocus: boolean; onChange: (text: string) => void; onClose: () => void };

function SearchRow({ value, autoFocus, onChange, onClose }: SearchProps) {
  const t = useLocalize();
  const sheet = roomHeaderStyles.style;
  return (
    <View style={[sheet.row, sheet.search, { height: HEADER_HEIGHT }]}>
      <Header.SearchField
        value={value}
        onChange={onChange}
        placeholder={t('search_in_conversation')}
        autoFocus={autoFocus}
        iconLeft="search"
        iconRight={value ? 'close-circled' : undefined}
        onPressRightAction={() => onChange('')}
      />
      <Touchable onPress={onClose} style={sheet.cancel}>
        <Text style={sheet.cancelText}>{t('cancel')}</Text>
      </Touchable>
    </View>
  );
}
