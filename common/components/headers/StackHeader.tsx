import type { StackHeaderProps } from '@react-navigation/stack';
import type { ReactNode } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { TextParams, Translate } from '@/src/core/translate';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Wrapper } from '../connected';
import { HEADER_GROWTH } from '../theme/texts';
import { BackButton } from './BackButton';
import { stackHeaderStyles } from './StackHeader.styles';

/** What a screen may set of its header through its navigation parameters. */
export type StackHeaderParams = {
  /** Translation key of the title, and the values to put into it. */
  title?: string;
  titleComplement?: TextParams;
  /** Called when the user goes back by the header, before they do. */
  callOnGoBack?: () => void;
};

type Props = StackHeaderProps & { defaultTitle: string; hasSmallTitle?: boolean; style?: StyleProp<ViewStyle>; right?: ReactNode; t: Translate };

export const HEIGHT = 40;

/** The header of a screen above the main ones: a way back and a title that may change while the screen shows. */
function StackHeaderView({ route, options, defaultTitle, hasSmallTitle = false, style, right, t }: Props) {
  const { goBack } = useRouter();
  const { top } = useSafeAreaInsets();
  const { title = defaultTitle, titleComplement, callOnGoBack } = (route.params ?? {}) as StackHeaderParams;
  const sheet = stackHeaderStyles.style;

  /** On the first screen of a nested stack this closes the stack. */
  function leave() {
    callOnGoBack?.();
    goBack();
  }

  return (
    <View style={[sheet.header, { height: top + HEIGHT, paddingTop: top }, style]}>
      <BackButton onPress={leave} style={sheet.back} />
      <Text accessibilityRole="header" numberOfLines={1} maxFontSizeMultiplier={HEADER_GROWTH} style={hasSmallTitle ? sheet.smallTitle : sheet.title}>
        {title ? t(title, titleComplement) : ''}
      </Text>
      {right ?? options.headerRight?.({ canGoBack: true })}
    </View>
  );
}

export const StackHeader = Wrapper()(StackHeaderView);
