import type { ReactNode } from 'react';
import { Animated, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize } from '@/common/components/connected';
import { Icon } from '@/common/components/icons/Icon';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { Touchable } from '@/common/components/buttons/Touchable';
import { profileHeaderStyles } from './ProfileHeader.styles';

type Props = {
  title: string;
  /** The vertical scroll offset. */
  scrolled: Animated.Value;
  hasCover: boolean;
  onBack: () => void;
  right?: ReactNode;
};

/** The scroll distance over which the header fades from transparent to solid. */
const FADE_DISTANCE = 150;

/** The profile header: transparent with white text over the cover image, fading to solid white on scroll. */
export function ProfileHeader({ title, scrolled, hasCover, onBack, right }: Props) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const sheet = profileHeaderStyles.style;
  const solid = hasCover
    ? scrolled.interpolate({ inputRange: [0, FADE_DISTANCE], outputRange: [0, 1], extrapolate: 'clamp' })
    : 1;
  const clear = hasCover
    ? scrolled.interpolate({ inputRange: [0, FADE_DISTANCE], outputRange: [1, 0], extrapolate: 'clamp' })
    : 0;
  return (
    <View style={[sheet.header, { paddingTop: top }]}>
      <Animated.View style={[sheet.background, { opacity: solid }]} />
      <View style={sheet.row}>
        <Touchable accessibilityLabel={t('go_back')} onPress={onBack} hitSlop={10} style={sheet.back}>
          <Animated.View style={{ opacity: solid }}>
            <Icon icon="left-open" size={22} style={sheet.dark} />
          </Animated.View>
          <Animated.View style={[sheet.over, { opacity: clear }]}>
            <Icon icon="left-open" size={22} style={sheet.light} />
          </Animated.View>
        </Touchable>
        <View pointerEvents="none" style={sheet.center}>
          <Animated.Text
            accessibilityRole="header"
            numberOfLines={1}
            maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
            style={[sheet.title, sheet.dark, { opacity: solid }]}
          >
            {title}
          </Animated.Text>
          <Animated.View aria-hidden style={[sheet.over, sheet.center, { opacity: clear }]}>
            <Text numberOfLines={1} maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE} style={[sheet.title, sheet.light]}>
              {title}
            </Text>
          </Animated.View>
        </View>
        {right}
      </View>
    </View>
  );
}
