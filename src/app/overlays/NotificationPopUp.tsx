import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type GestureResponderEvent, Text, View } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, toIconName } from '@/common/components/icons/Icon';
import { TemplateSlot, useTemplates } from '@/common/components/templates';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useNativeDriver } from '@/platform/views/animation';
import { router } from '@/src/services/navigation/router';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { popUpStyles } from './NotificationPopUp.styles';

const HEADER_HEIGHT = 50;
const DEFAULT_DURATION_MS = 2500;
/** The distance in points after which a touch counts as a swipe. */
const SWIPE_THRESHOLD = 10;

/** The in-app notification card, shown briefly over any screen. A press opens its link, and a swipe dismisses it. */
export function NotificationPopUp() {
  const dispatch = useAppDispatch();
  const config = useSelect(app.selectors.popUpConfig);
  const { top, bottom } = useSafeAreaInsets();
  const opacity = useAnimatedValue(0);
  const wasPressed = useRef(false);

  /** Keeps the pop-up's last content rendered while it fades out. */
  const [shown, setShown] = useState(config);
  if (config && config !== shown) setShown(config);

  useEffect(() => {
    if (!shown) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const duration = wasPressed.current ? 100 : 250;
    wasPressed.current = false;
    const fade = Animated.timing(opacity, { toValue: config ? 1 : 0, duration, easing: Easing.ease, useNativeDriver });
    fade.start(({ finished }) => {
      if (!finished) return;
      if (config)
        timer = setTimeout(() => dispatch(app.actions.setNotificationPopUp()), config.timer ?? DEFAULT_DURATION_MS);
      else setShown(undefined);
    });
    return () => {
      fade.stop();
      clearTimeout(timer);
    };
  }, [config, shown, opacity, dispatch]);

  // A newer server may send a template that this app version lacks. The pop-up then shows only its text.
  const { templateExist } = useTemplates();
  const hasTemplate = shown?.template !== undefined && templateExist('popUp', shown.template);
  if (!shown || !(hasTemplate || shown.text)) return null;

  function press({ redirect, action }: app.PopUpConfig) {
    wasPressed.current = true;
    dispatch(app.actions.setNotificationPopUp());
    const opening = redirect && router.execute(redirect);
    if (opening) dispatch(opening);
    if (action) dispatch(action);
  }

  const place = shown.position === 'bottom' ? { bottom: bottom + HEADER_HEIGHT } : { top: top + HEADER_HEIGHT };
  return (
    <Animated.View
      testID="pop-up"
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={[popUpStyles.style.place, place, { opacity }]}
    >
      <Swipeable onSwipe={() => dispatch(app.actions.setNotificationPopUp())}>
        <Touchable disabled={!config} onPress={() => press(shown)} style={popUpStyles.style.card}>
          <Body config={hasTemplate ? shown : { ...shown, template: undefined }} />
        </Touchable>
      </Swipeable>
    </Animated.View>
  );
}

/** Uses React Native's own touch events, because loading the gesture library would delay the first screen. */
function Swipeable({ onSwipe, children }: { onSwipe: () => void; children: ReactNode }) {
  const start = useRef({ pageX: 0, pageY: 0 });
  return (
    <View
      onStartShouldSetResponderCapture={({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        start.current = { pageX, pageY };
        return false;
      }}
      onMoveShouldSetResponderCapture={({ nativeEvent: { pageX, pageY } }) =>
        Math.hypot(pageX - start.current.pageX, pageY - start.current.pageY) > SWIPE_THRESHOLD
      }
      onResponderGrant={onSwipe}
    >
      {children}
    </View>
  );
}

/** Renders the pop-up's content: its template if it has one, or else its text. */
function Body({ config: { text, template, templateProps, leftTemplate, rightIcon } }: { config: app.PopUpConfig }) {
  const sheet = popUpStyles.style;
  const icon = toIconName(rightIcon);
  if (template) return <TemplateSlot category="popUp" name={template} props={templateProps} fallback={false} />;
  return (
    <View style={sheet.body}>
      {leftTemplate && <TemplateSlot category="popUp" name={leftTemplate} props={templateProps} fallback={false} />}
      <Text style={sheet.text}>{text}</Text>
      {icon && (
        <View style={sheet.badge}>
          <Icon icon={icon} size={14} style={sheet.badgeIcon} />
        </View>
      )}
    </View>
  );
}
