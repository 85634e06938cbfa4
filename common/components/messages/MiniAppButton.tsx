import { Text, View } from 'react-native';
import { LinearGradient } from '@/platform/views/LinearGradient';
import type { ImageFormat } from '@/src/services/imageUri';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon, type IconName } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Loader } from '../page/Loader';
import { miniAppButtonStyles } from './MiniAppButton.styles';
import { APP_STYLE } from '../theme/theme';
import { Touchable } from '../buttons/Touchable';

type Props = {
  /** Translation key of the text under the tile's icon. */
  label?: string;
  icon?: IconName;
  /** An image to show instead of the icon. */
  source?: { uri?: string | null };
  format?: ImageFormat;
  backgroundColor?: string;
  size?: number;
  isLoading?: boolean;
  onPress?: () => void;
};

/** A tile below the message composer, for something to send, such as a file, a GIF or a game. */
export function MiniAppButton({
  label,
  icon,
  source,
  format = 'smallThumb',
  backgroundColor,
  size = 80,
  isLoading = false,
  onPress,
}: Props) {
  const t = useLocalize();
  const sheet = miniAppButtonStyles.style;
  const side = label ? size / 2 : size * 0.8;
  const colors = backgroundColor
    ? [backgroundColor, backgroundColor]
    : [APP_STYLE.$accentColor, APP_STYLE.$accentLightColor];
  return (
    <Touchable
      accessibilityLabel={t(label ?? icon ?? '')}
      disabled={isLoading}
      onPress={() => {
        Tracker.chat.click(`miniApp ${label}`);
        onPress?.();
      }}
      style={[sheet.tile, { width: size, height: size }]}
    >
      <View style={[sheet.square, { width: side, height: side }]}>
        <LinearGradient colors={colors as [string, string]} end={{ x: 0.5, y: 1.5 }} style={sheet.fill} />
        {source && <ImageOpti source={source} format={format} disableProgressive style={sheet.fill} />}
        {!source && icon && <Icon icon={icon} size={Math.min(side * 0.6, 30)} style={sheet.glyph} />}
        {isLoading && <Loader size="large" style={sheet.wait} />}
      </View>
      {label && (
        <Text numberOfLines={1} style={sheet.label}>
          {t(label)}
        </Text>
      )}
    </Touchable>
  );
}
