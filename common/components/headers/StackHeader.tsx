import type { StackHeaderProps } from '@react-navigation/stack';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { TextParams, Translate } from '@/src/core/translate';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Wrapper } from '../Wrapper';
import type { PageHeaderProps } from '../page/Page';
import { ShortText } from '../text/ShortText';
import { HEADER_MAX_FONT_SCALE } from '../theme/texts';
import { BackButton } from './BackButton';
import { stackHeaderStyles } from './StackHeader.styles';

/** The route params through which a screen configures its header. */
export type StackHeaderParams = {
  /** The title's translation key; `titleComplement` fills its placeholders. */
  title?: string;
  titleComplement?: TextParams;
  /** Called when the header's back button is pressed, before navigating. */
  callOnGoBack?: () => void;
};

const HEIGHT = 40;

type BarProps = PageHeaderProps & { hasSmallTitle?: boolean; style?: StyleProp<ViewStyle> };

/** The header of a stack screen: a back button, a bold title on the left, and an optional button on the right. */
export function StackHeaderBar({ title, goBack, right, hasSmallTitle = false, style }: BarProps) {
  const { top } = useSafeAreaInsets();
  const sheet = stackHeaderStyles.style;
  return (
    <View style={[sheet.header, { minHeight: top + HEIGHT, paddingTop: top }, style]}>
      {goBack && <BackButton onPress={goBack} style={sheet.back} />}
      <View style={sheet.titleBox}>
        {Boolean(title) && (
          <ShortText
            lines={2}
            accessibilityRole="header"
            maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
            style={hasSmallTitle ? sheet.smallTitle : sheet.title}
          >
            {title}
          </ShortText>
        )}
      </View>
      {right}
    </View>
  );
}

export const SmallStackHeaderBar = (props: PageHeaderProps) => <StackHeaderBar {...props} hasSmallTitle />;

type Props = StackHeaderProps &
  Pick<BarProps, 'hasSmallTitle' | 'style' | 'right'> & { defaultTitle: string; t: Translate };

/** `StackHeaderBar` as a route's header, configured by the route params. */
function StackHeaderView({ route, options, defaultTitle, hasSmallTitle, style, right, t }: Props) {
  const { goBack } = useRouter();
  const { title = defaultTitle, titleComplement, callOnGoBack } = (route.params ?? {}) as StackHeaderParams;

  function leave() {
    callOnGoBack?.();
    goBack();
  }

  return (
    <StackHeaderBar
      title={title && t(title, titleComplement)}
      goBack={leave}
      right={right ?? options.headerRight?.({ canGoBack: true })}
      hasSmallTitle={hasSmallTitle}
      style={style}
    />
  );
}

export const StackHeader = Wrapper()(StackHeaderView);
