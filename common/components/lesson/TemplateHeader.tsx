import { Animated, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useLocalize } from '@/src/state/storeHooks';
import { AnimatedIcon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { templateHeaderStyles } from './lesson.styles';

const DARK = 'rgb(55, 55, 55)';

type Props = {
  /** "sticky" is a fixed white bar. "float" shows white icons over the page and can fade into a white bar. */
  mode?: 'sticky' | 'float';
  hasBack?: boolean;
  onBackPress?: () => void;
  onClosePress?: () => void;
  hasShadow?: boolean;
  /** Rises from 0 to 1 as the page scrolls. In "float" mode, a white background fades in from 0.5 on. */
  bnValue?: Animated.Value;
  /** Rises from 0 to 1 as the page scrolls. In "float" mode, the icons turn from white (0) to dark (1). */
  bnnValue?: Animated.Value;
};

/** The header of a lesson page. */
export function TemplateHeader({
  mode = 'sticky',
  hasBack = false,
  onBackPress,
  onClosePress,
  hasShadow = true,
  bnValue,
  bnnValue,
}: Props) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const sheet = templateHeaderStyles.style;
  const isFloating = mode === 'float';
  const white = 'rgb(255, 255, 255)';
  const color = isFloating
    ? (bnnValue?.interpolate({ inputRange: [0, 1], outputRange: [white, DARK] }) ?? white)
    : DARK;
  const opacity = isFloating ? (bnValue?.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0, 1] }) ?? 0) : 1;

  return (
    <View>
      {isFloating && <LinearGradient colors={['rgba(55, 55, 55, 1)', 'rgba(55, 55, 55, 0)']} style={sheet.fill} />}
      {hasShadow && <Animated.View style={[sheet.panel, { opacity }]} />}
      <View style={[sheet.bar, { paddingTop: Math.max(30, top + 7) }]}>
        {hasBack && (
          <Touchable accessibilityLabel={t('go_back')} onPress={onBackPress} style={sheet.button}>
            <AnimatedIcon icon="left-open" size={15} style={{ color }} />
          </Touchable>
        )}
        <Animated.Text style={[sheet.elapsedTime, { color }]} />
        <Touchable accessibilityLabel={t('close')} onPress={onClosePress} style={sheet.button}>
          <AnimatedIcon icon="close" size={10} style={{ color }} />
        </Touchable>
      </View>
    </View>
  );
}
