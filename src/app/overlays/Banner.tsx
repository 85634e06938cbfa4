import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Connected, connected } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { bannerStyles, HEADER_HEIGHT } from './Banner.styles';

const mapSelectors = { showBanner: network.selectors.showBanner, config: app.selectors.bannerConfig };
const mapActions = { closeBanner: network.actions.closeBanner, setBannerConfig: app.actions.setBannerConfig };

/** A strip across the top: the lost connection before anything else that the app has to say. */
function BannerView({ showBanner, config, closeBanner, setBannerConfig, t }: Connected<typeof mapSelectors, typeof mapActions>) {
  const { top } = useSafeAreaInsets();
  const sheet = bannerStyles.style;
  const banner = showBanner ? { text: network.NO_INTERNET } : config;
  if (!banner) return null;
  const type = banner.type ?? 'normal';
  return (
    <View accessibilityRole="alert" accessibilityLiveRegion="polite" style={[sheet.place, { top: top + HEADER_HEIGHT }]}>
      <View style={[sheet.strip, sheet[type]]}>
        <Text style={sheet[`${type}Text`]}>{t(banner.text)}</Text>
        <Touchable accessibilityLabel={t('close')} onPress={() => (showBanner ? closeBanner() : setBannerConfig())} style={sheet.close}>
          <Icon icon="close" size={12} style={{ color: sheet[`${type}Text`].color }} />
        </Touchable>
      </View>
    </View>
  );
}

export const Banner = connected(mapSelectors, mapActions, BannerView);
