import { DrawerActions } from '@react-navigation/native';
import { type DrawerContentComponentProps, getDrawerStatusFromState } from '@react-navigation/drawer';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { Text, View, type ViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { focusPanel } from '@/platform/keyboard/dialogFocus';
import { setInert } from '@/platform/keyboard/inert';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { APP_STYLE } from '../theme/theme';
import { Touchable } from '../buttons/Touchable';
import { useBackButton } from '../hooks/useBackButton';
import { useAdminEntries } from './adminMenu';
import { MENU_MAX_FONT_SCALE, mainDrawerStyles } from './menus.styles';

/** The admin drawer: links to the admin screens that the signed-in user may open. */
export function MainDrawer({ navigation, state }: Pick<DrawerContentComponentProps, 'navigation' | 'state'>) {
  const t = useLocalize();
  const entries = useAdminEntries();
  const { navigate } = useRouter();
  const { top } = useSafeAreaInsets();
  const sheet = mainDrawerStyles.style;
  const isOpen = getDrawerStatusFromState(state) === 'open';
  useBackButton(isOpen, () => navigation.dispatch(DrawerActions.closeDrawer()));
  const menu = useRef<ViewInstance>(null);
  // The closed drawer stays mounted off screen. It must not keep the focus when one of its buttons opens a screen.
  useLayoutEffect(() => setInert(menu.current, !isOpen), [isOpen]);
  useEffect(() => (isOpen ? focusPanel(menu.current) : undefined), [isOpen]);

  return (
    <LinearGradient
      colors={[APP_STYLE.$accentLightColor ?? 'white', APP_STYLE.$accentColor ?? 'black']}
      style={sheet.ground}
    >
      <View ref={menu} aria-hidden={!isOpen} style={[sheet.fill, { paddingTop: top }]}>
        <Touchable
          accessibilityLabel={t('close')}
          onPress={() => navigation.dispatch(DrawerActions.toggleDrawer())}
          style={sheet.close}
        >
          <Icon icon="close" size={26} style={sheet.closeIcon} />
        </Touchable>
        {entries.map(({ label, routeName, event, params }) => (
          <DrawerButton
            key={label}
            label={t(label)}
            onPress={() => {
              if (event) Tracker.menuAdmin.click(event);
              navigation.dispatch(DrawerActions.closeDrawer());
              navigate(routeName, params);
            }}
          />
        ))}
      </View>
    </LinearGradient>
  );
}

const DrawerButton = ({ label, ...rest }: { label: string; onPress: () => void }) => (
  <Touchable accessibilityRole="menuitem" {...rest} style={mainDrawerStyles.style.entry}>
    <Text maxFontSizeMultiplier={MENU_MAX_FONT_SCALE} style={mainDrawerStyles.style.label}>
      {label}
    </Text>
  </Touchable>
);
