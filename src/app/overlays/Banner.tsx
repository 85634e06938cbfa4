import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Text, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import { useAnimatedValue } from '@/common/components/useAnimatedValue';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { bannerStyles } from './Banner.styles';

const GLIDE = 200;
const OFFLINE: app.BannerConfig = { text: network.NO_INTERNET };

/** What the app has to say: the lost connection before anything else. */
function useNotice(): app.BannerConfig | undefined {
  const isOffline = useSelect(network.selectors.showBanner);
  const config = useSelect(app.selectors.bannerConfig);
  // The start screen says itself what is wrong.
  const hasStartTrouble = useSelect(app.selectors.startTrouble) !== undefined;
  if (hasStartTrouble) return undefined;
  return isOffline ? OFFLINE : config;
}

/**
 * A strip below the app for what it has to say. It may stay for long, so it takes a place of its own, where it covers
 * nothing, and what stands above it stays where it is.
 */
export function Banner({ children }: { children?: ReactNode }) {
  const notice = useNotice();
  const insets = useSafeAreaInsets();
  return (
    <>
      <SafeAreaInsetsContext value={notice ? { ...insets, bottom: 0 } : insets}>
        <View style={bannerStyles.style.app}>{children}</View>
      </SafeAreaInsetsContext>
      <Strip notice={notice} inset={insets.bottom} />
    </>
  );
}

/** Glides in and out: the newest messages of a conversation go along with it. */
function Strip({ notice, inset }: { notice?: app.BannerConfig; inset: number }) {
  const t = useLocalize();
  const send = useSend();
  const isOffline = useSelect(network.selectors.showBanner);
  const height = useAnimatedValue(0);
  const [fullHeight, setFullHeight] = useState(0);
  /** What is drawn: it stays while the strip glides out. */
  const [shown, setShown] = useState(notice);
  if (notice && notice !== shown) setShown(notice);
  const isWanted = notice !== undefined;
  useEffect(() => {
    const glide = Animated.timing(height, { toValue: isWanted ? fullHeight : 0, duration: GLIDE, useNativeDriver: false });
    glide.start(({ finished }) => finished && !isWanted && setShown(undefined));
    return () => glide.stop();
  }, [height, isWanted, fullHeight]);

  if (!shown) return null;
  const close = () => send(isOffline ? network.actions.closeBanner() : app.actions.setBannerConfig());
  const type = shown.type ?? 'normal';
  const sheet = bannerStyles.style;
  return (
    <Animated.View accessibilityRole="alert" accessibilityLiveRegion="polite" style={[sheet.place, { height }]}>
      <View onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)} style={[sheet.strip, sheet[type], { paddingBottom: inset }]}>
        <Text style={sheet[`${type}Text`]}>{t(shown.text)}</Text>
        <Touchable accessibilityLabel={t('close')} onPress={close} style={sheet.close}>
          <Icon icon="close" size={12} style={{ color: sheet[`${type}Text`].color }} />
        </Touchable>
      </View>
    </Animated.View>
  );
}
