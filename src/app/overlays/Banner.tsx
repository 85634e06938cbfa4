import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { bannerStyles } from './Banner.styles';

/**
 * A strip below the app: the lost connection before anything else that the app has to say. It may stay for long, so it
 * takes a place of its own, where it covers nothing, and what stands above it stays where it is.
 */
export function Banner({ children }: { children?: ReactNode }) {
  const t = useLocalize();
  const send = useSend();
  const isOffline = useSelect(network.selectors.showBanner);
  const config = useSelect(app.selectors.bannerConfig);
  const insets = useSafeAreaInsets();
  const sheet = bannerStyles.style;
  // The start screen says itself what is wrong.
  const hasStartTrouble = useSelect(app.selectors.startTrouble) !== undefined;
  const notice = isOffline ? { text: network.NO_INTERNET } : config;
  const banner = hasStartTrouble ? undefined : notice;
  const type = banner?.type ?? 'normal';
  const close = () => send(isOffline ? network.actions.closeBanner() : app.actions.setBannerConfig());
  return (
    <>
      <SafeAreaInsetsContext value={banner ? { ...insets, bottom: 0 } : insets}>
        <View style={sheet.app}>{children}</View>
      </SafeAreaInsetsContext>
      {banner && (
        <View accessibilityRole="alert" accessibilityLiveRegion="polite" style={sheet.place}>
          <View style={[sheet.strip, sheet[type], { paddingBottom: insets.bottom }]}>
            <Text style={sheet[`${type}Text`]}>{t(banner.text)}</Text>
            <Touchable accessibilityLabel={t('close')} onPress={close} style={sheet.close}>
              <Icon icon="close" size={12} style={{ color: sheet[`${type}Text`].color }} />
            </Touchable>
          </View>
        </View>
      )}
    </>
  );
}
