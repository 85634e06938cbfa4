import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize } from '@/common/components/connected';
import { Icon, type IconName } from '@/common/components/icons/Icon';
import { Loader } from '@/common/components/page/Loader';
import { Themed } from '@/common/components/player/Themed';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { floatingHeaderStyles, HEADER_HEIGHT } from './FloatingHeader.styles';

type Props = {
  /** Follows the scroll position: 1 is a transparent header over the cover image, 0 is a solid bar. */
  theme: SharedValue<number>;
  onBack: () => void;
  children?: ReactNode;
};

const SHADE = ['rgba(0, 0, 0, 0.65)', 'transparent'] as const;

/** A transparent header over the cover image, which turns into a solid bar as the image scrolls away. */
export function FloatingHeader({ theme, onBack, children }: Props) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const sheet = floatingHeaderStyles.style;
  return (
    <View pointerEvents="box-none" style={[sheet.header, { paddingTop: top }]}>
      <View pointerEvents="none" style={sheet.ground}>
        <Themed
          theme={theme}
          render={(look) => (
            <View style={{ height: top + HEADER_HEIGHT }}>
              {look === 'light' ? <View style={sheet.plain} /> : <LinearGradient colors={SHADE} style={sheet.shade} />}
            </View>
          )}
        />
      </View>
      <View pointerEvents="box-none" style={sheet.row}>
        <FloatingButton icon="left-open" label={t('go_back')} theme={theme} onPress={onBack} />
        <View style={sheet.buttons}>{children}</View>
      </View>
    </View>
  );
}

type ButtonProps = Pick<Props, 'theme'> & { icon: IconName; label: string; onPress: () => void };

export const FloatingButton = ({ icon, label, theme, onPress }: ButtonProps) => (
  <Touchable accessibilityLabel={label} onPress={onPress}>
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
