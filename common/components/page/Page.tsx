import { type ComponentType, createContext, type ReactElement, type ReactNode, useContext } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { Translate } from '@/src/core/translate';
import type { ListState } from '@/src/state/app';
import { Wrapper } from '../Wrapper';
import { Header } from '../headers/Header';
import { LoadFailure } from './LoadFailure';
import { LoadingOrOffline } from './LoadingOrOffline';
import { pageStyles } from './Page.styles';
import { HEADER_MAX_FONT_SCALE } from '../theme/texts';
import { useCanGoBack } from '../hooks/useCanGoBack';
import { useAutoRetry } from '../hooks/useAutoRetry';

/** Whether the route renders a header above the screen. */
export const HeaderContext = createContext(false);

/** `goBack` is undefined when there is no screen to go back to. */
export type PageHeaderProps = { title?: string; goBack?: () => void; right?: ReactNode };

/** Route-level options for a screen's `Page`: the title's translation key and a custom header component. */
export type Frame = { title?: string; header?: ComponentType<PageHeaderProps> };
export const FrameContext = createContext<Frame>({});

const CenteredHeader = ({ title, goBack, right }: PageHeaderProps) => (
  <Header
    left={goBack && <Header.BackButton onPress={goBack} />}
    center={
      Boolean(title) && (
        // Two lines are as high as the header.
        <Text
          accessibilityRole="header"
          maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
          numberOfLines={2}
          style={pageStyles.style.title}
        >
          {title}
        </Text>
      )
    }
    right={right}
  />
);

type Props = {
  /** Overrides the route's title. Not a translation key, but the text itself. */
  title?: string;
  /** Rendered at the right of the header. */
  right?: ReactNode;
  /** Replaces the default back action. */
  onBack?: () => void;
  /** The loading state, from the `listState` selector. Pass "complete" as soon as there is content to show. */
  state?: ListState;
  onRetry?: () => void;
  /** A skeleton to show instead of the spinner. */
  skeleton?: ReactElement;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  t: Translate;
};

/** A screen with a header and its content, a spinner or an error. Omits the header if the route already shows one. */
function PageFrame({
  title: ownTitle,
  right,
  onBack,
  state = 'complete',
  onRetry,
  skeleton,
  style,
  children,
  t,
}: Props) {
  const hasHeader = useContext(HeaderContext);
  const { title: routeTitle, header: PageHeader = CenteredHeader } = useContext(FrameContext);
  const title = ownTitle ?? (routeTitle && t(routeTitle));
  const { goBack } = useRouter();
  useAutoRetry(state === 'failed', onRetry);
  const canGoBack = useCanGoBack() || onBack !== undefined;
  const sheet = pageStyles.style;
  return (
    <View style={[sheet.page, style]}>
      {!hasHeader && <PageHeader title={title} goBack={canGoBack ? (onBack ?? goBack) : undefined} right={right} />}
      {state === 'loading' && <LoadingOrOffline>{skeleton}</LoadingOrOffline>}
      {state === 'failed' && <LoadFailure onRetry={onRetry} />}
      {(state === 'complete' || state === 'waiting') && children}
    </View>
  );
}

export const Page = Wrapper()(PageFrame);
