import { type ComponentType, createContext, type ReactElement, type ReactNode, useContext } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { Translate } from '@/src/core/translate';
import type { ListState } from '@/src/state/app';
import { Wrapper } from '../connected';
import { Header } from '../headers/Header';
import { LoadFailure } from './LoadFailure';
import { LoadingOrOffline } from './LoadingOrOffline';
import { pageStyles } from './Page.styles';
import { HEADER_GROWTH } from '../theme/texts';
import { useCanGoBack } from '../hooks/useCanGoBack';
import { useAutoRetry } from '../hooks/useAutoRetry';
import { ShortText } from '../text/ShortText';

/** Whether the route draws a header above the screen. */
export const HeaderContext = createContext(false);

/** `goBack` is undefined when there is no screen to go back to. */
export type PageHeaderProps = { title?: string; goBack?: () => void; right?: ReactNode };

/** What a route gives its screen's `Page`: the title's translation key, and a header in place of the default one. */
export type Frame = { title?: string; header?: ComponentType<PageHeaderProps> };
export const FrameContext = createContext<Frame>({});

const CenteredHeader = ({ title, goBack, right }: PageHeaderProps) => (
  <Header
    left={goBack && <Header.BackButton onPress={goBack} />}
    center={
      Boolean(title) && (
        <ShortText accessibilityRole="header" maxFontSizeMultiplier={HEADER_GROWTH} style={pageStyles.style.title}>
          {title}
        </ShortText>
      )
    }
    right={right}
  />
);

type Props = {
  /** The title as text, where it is not that of the route; nothing for as long as it is not known. */
  title?: string;
  /** At the end of the header. */
  right?: ReactNode;
  /** In place of going back. */
  onBack?: () => void;
  /** From the selector `listState`, until there is something to show: then it is "complete", whatever later loads do. */
  state?: ListState;
  /** Asks once more for what could not be had. */
  onRetry?: () => void;
  /** The shapes of what comes, in place of the spinner. */
  shapes?: ReactElement;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  t: Translate;
};

/**
 * The frame of a page. The header with the way back stands at once; below it what there is to see, or that it is on its
 * way, or that it could not be had. Where the route has a header of its own, there is no second one.
 */
function PageFrame({ title: ownTitle, right, onBack, state = 'complete', onRetry, shapes, style, children, t }: Props) {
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
      {state === 'loading' && <LoadingOrOffline>{shapes}</LoadingOrOffline>}
      {state === 'failed' && <LoadFailure onRetry={onRetry} />}
      {(state === 'complete' || state === 'waiting') && children}
    </View>
  );
}

export const Page = Wrapper()(PageFrame);
