import { Children, createContext, type ReactNode, useContext } from 'react';
import { Animated, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import * as notifications from '@/features/notifications/data/notifications';
import { device } from '@/platform/system/device';
import { Modal } from '@/platform/views/Modal';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Touchable } from '../buttons/Touchable';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { lateralMenuStyles, MENU_ENTRY_MIN_HEIGHT, MENU_MAX_FONT_SCALE, USER_MENU_WIDTH } from './menus.styles';
import { useMeProfile } from './useMeProfile';
import { useSignOut } from './useSignOut';
import { useSlidingPanel } from './useSlidingPanel';
import { ShortText } from '../text/ShortText';

const MenuContext = createContext({ closeMenu() {} });

/** Lets a menu entry close the user menu. */
export const useLateralUserMenu = () => useContext(MenuContext);

/** The user's avatar as a button that opens a side menu. `children` are the entries of the menu. */
export function LateralUserMenuContainer({ children }: { children: ReactNode }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const signOut = useSignOut();
  const { profile } = useMeProfile();
  const hasNews = useSelect(notifications.selectors.count) > 0;
  const { isShown, offset, backdropOpacity, panelOpacity, open, slideAway, fadeAway } =
    useSlidingPanel(USER_MENU_WIDTH);
  const closeMenu = device.platform === 'ios' ? fadeAway : slideAway;
  useCloseOnBlur(() => isShown && closeMenu());
  const sheet = lateralMenuStyles.style;
  const picture = { uri: profile.pic || AppConstants.DEFAULT_PROFILE };

  return (
    <>
      <Touchable accessibilityLabel={t('open_user_menu')} onPress={open}>
        <ImageOpti source={picture} format="profile" style={sheet.buttonPicture} />
        {hasNews && <View style={sheet.news} />}
      </Touchable>
      <Modal visible={isShown} transparent statusBarTranslucent navigationBarTranslucent onRequestClose={slideAway}>
        <Animated.View style={[sheet.backdrop, { opacity: backdropOpacity }]}>
          <Touchable accessibilityLabel={t('close')} activeOpacity={1} onPress={slideAway} style={sheet.fill} />
        </Animated.View>
        <Animated.View
          accessibilityViewIsModal
          style={[
            sheet.panel,
            {
              paddingTop: Math.max(15, top - 14),
              paddingBottom: bottom,
              opacity: panelOpacity,
              transform: [{ translateX: offset }],
            },
          ]}
        >
          <Touchable
            disabled={!NavigationService.hasRoute('profile')}
            onPress={() => {
              navigate('profile', {});
              closeMenu();
            }}
            style={sheet.header}
          >
            <ImageOpti source={picture} format="smallThumb" style={sheet.picture} />
            <ShortText maxFontSizeMultiplier={MENU_MAX_FONT_SCALE} style={sheet.text}>
              {getFullName({ profile })}
            </ShortText>
          </Touchable>
          <MenuContext value={{ closeMenu }}>
            <ScrollView
              role="menu"
              style={sheet.entries}
              contentContainerStyle={[
                sheet.allEntries,
                { minHeight: Children.count(children) * MENU_ENTRY_MIN_HEIGHT },
              ]}
            >
              {children}
            </ScrollView>
          </MenuContext>
          <Touchable onPress={() => void signOut()} style={sheet.footer}>
            <Icon icon="logout" size={24} style={sheet.icon} />
            <Text maxFontSizeMultiplier={MENU_MAX_FONT_SCALE} style={sheet.text}>
              {t('logout')}
            </Text>
          </Touchable>
        </Animated.View>
      </Modal>
    </>
  );
}
