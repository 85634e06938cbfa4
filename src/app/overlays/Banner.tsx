import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Text, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { bannerStyles } from './Banner.styles';

const ANIMATION_MS = 200;
/** The toast's distance from the top edge: below the tallest screen header. */
const BELOW_HEADER = 66;
/** How long the banner waits after a touch. If it slid in at once, the moving screen would disturb a long press. */
const LONG_PRESS_MS = 700;
/** Keeps the close button on the screen. Only the error details for developers are longer. */
const MAX_LINES = 15;
const OFFLINE: app.BannerConfig = { text: network.NO_INTERNET };

/** The banners to show. That of a request that has failed offline takes priority over the offline banner. */
function useNotices(): { toast?: app.BannerConfig; notice?: app.BannerConfig } {
  const offline = useSelect(network.selectors.showBanner) ? OFFLINE : undefined;
  const config = useSelect(app.selectors.bannerConfig);
  // No banner while the start screen is showing its own error.
  const hasStartTrouble = useSelect(app.selectors.startTrouble) !== undefined;
  if (hasStartTrouble) return {};
  return config?.isTransient ? { toast: config, notice: offline } : { notice: config ?? offline };
}

/** Shows a persistent banner in its own space below the app, and a transient banner as a toast over the screen. */
export function Banner({ children }: { children?: ReactNode }) {
  const { toast, notice } = useNotices();
  const insets = useSafeAreaInsets();
  const lastTouch = useRef(0);
  /** Keeps the banner's last content rendered while it slides out. */
  const [shown, setShown] = useState(notice);
  if (notice && notice !== shown) setShown(notice);
  const noteTouch = () => {
    lastTouch.current = Date.now();
    return false;
  };
  return (
    <>
      <SafeAreaInsetsContext value={shown ? { ...insets, bottom: 0 } : insets}>
        <View onStartShouldSetResponderCapture={noteTouch} style={bannerStyles.style.app}>
          {children}
          <Toast notice={toast} />
        </View>
      </SafeAreaInsetsContext>
      {shown && (
        <BottomBanner
          notice={shown}
          isWanted={notice !== undefined}
          inset={insets.bottom}
          lastTouch={lastTouch}
          onGone={() => setShown(undefined)}
        />
      )}
    </>
  );
}

/** A transient banner below the header. Touches on its text pass through to the screen underneath. */
function Toast({ notice }: { notice?: app.BannerConfig }) {
  const dispatch = useAppDispatch();
  const { top } = useSafeAreaInsets();
  const opacity = useAnimatedValue(0);
  /** Keeps the toast's last content rendered while it fades out. */
  const [shown, setShown] = useState(notice);
  if (notice && notice !== shown) setShown(notice);
  const isWanted = notice !== undefined;
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: isWanted ? 1 : 0, duration: ANIMATION_MS, useNativeDriver });
    fade.start(({ finished }) => finished && !isWanted && setShown(undefined));
    return () => fade.stop();
  }, [opacity, isWanted]);
  if (!shown) return null;
  const sheet = bannerStyles.style;
  return (
    <Animated.View
      pointerEvents={isWanted ? 'box-none' : 'none'}
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={[sheet.toast, { top: top + BELOW_HEADER, opacity }]}
    >
      <View pointerEvents="box-none" style={[sheet.strip, sheet.round, sheet[shown.type ?? 'normal']]}>
        <BannerContent notice={shown} onClose={() => dispatch(app.actions.setBannerConfig())} />
      </View>
    </Animated.View>
  );
}

function BannerContent({
  notice: { text, type = 'normal' },
  onClose,
}: {
  notice: app.BannerConfig;
  onClose: () => void;
}) {
  const t = useLocalize();
  const sheet = bannerStyles.style;
  return (
    <>
      <View pointerEvents="none" style={sheet.words}>
        <Text numberOfLines={MAX_LINES} style={sheet[`${type}Text`]}>
          {t(text)}
        </Text>
      </View>
      <Touchable accessibilityLabel={t('close')} onPress={onClose} style={sheet.close}>
        <Icon icon="close" size={12} style={{ color: sheet[`${type}Text`].color }} />
      </Touchable>
    </>
  );
}

type BottomBannerProps = {
  notice: app.BannerConfig;
  isWanted: boolean;
  inset: number;
  lastTouch: RefObject<number>;
  onGone: () => void;
};

/** The persistent banner below the app. Before it slides in or out, it waits until a long press would be over. */
function BottomBanner({ notice, isWanted, inset, lastTouch, onGone }: BottomBannerProps) {
  const dispatch = useAppDispatch();
  const height = useAnimatedValue(inset);
  const [fullHeight, setFullHeight] = useState(0);
  const leave = useEffectEvent(onGone);
  useEffect(() => {
    const wait = Math.max(0, lastTouch.current + LONG_PRESS_MS - Date.now());
    const toValue = isWanted ? Math.max(fullHeight, inset) : inset;
    const glide = Animated.timing(height, { toValue, delay: wait, duration: ANIMATION_MS, useNativeDriver: false });
    glide.start(({ finished }) => finished && !isWanted && leave());
    return () => glide.stop();
  }, [height, isWanted, fullHeight, inset, lastTouch]);

  function close() {
    if (network.isAboutNetwork(notice.text)) dispatch(network.actions.closeBanner());
    if (notice !== OFFLINE) dispatch(app.actions.setBannerConfig());
  }
  const sheet = bannerStyles.style;
  const opacity = height.interpolate({ inputRange: [inset, inset + 10], outputRange: [0, 1], extrapolate: 'clamp' });
  return (
    <Animated.View accessibilityRole="alert" accessibilityLiveRegion="polite" style={[sheet.place, { height }]}>
      <Animated.View
        onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)}
        style={[sheet.strip, sheet.below, sheet[notice.type ?? 'normal'], { paddingBottom: inset, opacity }]}
      >
        <BannerContent notice={notice} onClose={close} />
      </Animated.View>
    </Animated.View>
  );
}
