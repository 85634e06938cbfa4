import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useLocalize } from '@/src/state/storeHooks';
import { Touchable } from '../buttons/Touchable';
import { Icon, type IconName } from '../icons/Icon';
import { Loader } from '../page/Loader';
import { Themed } from '../player/Themed';
import { HEADER_MAX_FONT_SCALE } from '../theme/texts';
import { floatingHeaderStyles, HEADER_HEIGHT } from './FloatingHeader.styles';

type Props = {
  /** Follows the scroll position: 1 is a transparent header over the cover image, 0 is a solid bar. */
  theme: SharedValue<number>;
  onBack: () => void;
  title?: string;
  /** Darkens the cover image behind the transparent header. */
  hasShade?: boolean;
  children?: ReactNode;
};

const SHADE = ['rgba(0, 0, 0, 0.65)', 'transparent'] as const;

/** A transparent header over the cover image, which turns into a solid bar as the image scrolls away. */
export function FloatingHeader({ theme, onBack, title, hasShade = true, children }: Props) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const sheet = floatingHeaderStyles.style;
  return (
    <View style={[sheet.header, { paddingTop: top }]}>
      <View style={sheet.ground}>
        <Themed
          theme={theme}
          render={(look) => (
            <View style={{ height: top + HEADER_HEIGHT }}>
              {look === 'light' && <View style={sheet.plain} />}
              {look === 'dark' && hasShade && <LinearGradient colors={SHADE} style={sheet.shade} />}
            </View>
          )}
        />
      </View>
      <View style={sheet.row}>
        <FloatingButton icon="left-open" label={t('go_back')} theme={theme} onPress={onBack} />
        {title !== undefined && (
          <Themed
            theme={theme}
            style={sheet.center}
            render={(look) => (
              <Text
                accessibilityRole="header"
                numberOfLines={1}
                maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
                style={[sheet.title, sheet[look]]}
              >
                {title}
              </Text>
            )}
          />
        )}
        <View style={sheet.buttons}>{children}</View>
      </View>
    </View>
  );
}

type ButtonProps = Pick<Props, 'theme'> & { icon: IconName; label: string; onPress: () => void };

export const FloatingButton = ({ icon, label, theme, onPress }: ButtonProps) => (
  <Touchable accessibilityLabel={label} hitSlop={10} onPress={onPress}>
    <Themed theme={theme} render={(look) => <Icon icon={icon} size={22} style={floatingHeaderStyles.style[look]} />} />
  </Touchable>
);

type ActionProps = Pick<Props, 'theme'> & { label: string; isRunning: boolean; onPress: () => void };

/** The header's text button for the screen's main action. */
export function FloatingAction({ label, theme, isRunning, onPress }: ActionProps) {
  const sheet = floatingHeaderStyles.style;
  return (
    <Touchable accessibilityLabel={label} aria-busy={isRunning} disabled={isRunning} hitSlop={10} onPress={onPress}>
      <Themed
        theme={theme}
        render={(look) => (
          <View style={[sheet.action, look === 'light' && sheet.lightAction]}>
            <Text style={[sheet.actionText, look === 'light' && sheet.lightActionText, isRunning && sheet.hidden]}>
              {label}
            </Text>
            {isRunning && <Loader colorVariable={look === 'light' ? '$accentColor' : 'white'} style={sheet.loader} />}
          </View>
        )}
      />
    </Touchable>
  );
}
