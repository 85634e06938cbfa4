import { createContext, type ReactElement, type ReactNode, useContext } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { Translate } from '@/src/core/translate';
import type { ListState } from '@/src/state/app';
import { Wrapper } from './connected';
import { Header } from './headers/Header';
import { LoadFailure } from './LoadFailure';
import { OnItsWay } from './OnItsWay';
import { pageStyles } from './Page.styles';
import { HEADER_GROWTH } from './theme/texts';
import { useCanGoBack } from './useCanGoBack';
import { useTryAgain } from './useTryAgain';
import { ShortText } from './ShortText';

/** Whether the route draws a header above the screen. */
export const HeaderContext = createContext(false);

/** Translation key of the title that the route gives its screen. */
export const TitleContext = createContext<string | undefined>(undefined);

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
  const routeTitle = useContext(TitleContext);
  const title = ownTitle ?? (routeTitle && t(routeTitle));
  const { goBack } = useRouter();
  useTryAgain(state === 'failed', onRetry);
  const canGoBack = useCanGoBack() || onBack !== undefined;
  const sheet = pageStyles.style;
  return (
    <View style={[sheet.page, style]}>
      {!hasHeader && (
        <Header
          left={canGoBack && <Header.BackButton onPress={onBack ?? goBack} />}
          center={
            Boolean(title) && (
              <ShortText accessibilityRole="header" maxFontSizeMultiplier={HEADER_GROWTH} style={sheet.title}>
                {title}
              </ShortText>
            )
          }
          right={right}
        />
      )}
      {state === 'loading' && <OnItsWay>{shapes}</OnItsWay>}
      {state === 'failed' && <LoadFailure onRetry={onRetry} />}
      {(state === 'complete' || state === 'waiting') && children}
    </View>
  );
}

export const Page = Wrapper()(PageFrame);
