import { View } from 'react-native';
import { Notice } from './Notice';
import { Page } from './Page';
import { lazyFallbackStyles } from './LazyFallback.styles';
import { DelayedSpinner } from './DelayedSpinner';

type Props = {
  /** True when the lazy component is only a section of a screen, so no header is needed. */
  isPart?: boolean;
  /** The back button's action. Needed by a component that fills the screen but is not a route, e.g. in a modal. */
  onBack?: () => void;
  /** Set after loading has failed. Shows an error with a retry button. */
  onRetry?: () => void;
};

/** The fallback of a lazy screen or component while its code is loading, or after loading failed. */
export function LazyFallback({ isPart = false, onBack, onRetry }: Props) {
  const content = onRetry ? (
    <Notice icon="replay" text="screen_not_loaded" action={{ label: 'screen_retry', onPress: onRetry }} />
  ) : (
    <DelayedSpinner isSmall={isPart && !onBack} />
  );
  if (isPart && !onBack) return <View style={lazyFallbackStyles.style.part}>{content}</View>;
  return <Page onBack={onBack}>{content}</Page>;
}
