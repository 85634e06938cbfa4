import { View } from 'react-native';
import { Notice } from './Notice';
import { Page } from './Page';
import { lazyFallbackStyles } from './LazyFallback.styles';
import { DelayedSpinner } from './DelayedSpinner';

type Props = {
  /** It stands in for a part of a screen, whose header stands already. */
  isPart?: boolean;
  /** The part fills the screen, and this leaves it. */
  onBack?: () => void;
  /** The code could not be had; this asks for it again. */
  onRetry?: () => void;
};

/** Stands in for a screen, or a part of one, whose code is on its way. */
export function LazyFallback({ isPart = false, onBack, onRetry }: Props) {
  const content = onRetry ? (
    <Notice icon="replay" text="screen_not_loaded" action={{ label: 'screen_retry', onPress: onRetry }} />
  ) : (
    <DelayedSpinner isSmall={isPart && !onBack} />
  );
  if (isPart && !onBack) return <View style={lazyFallbackStyles.style.part}>{content}</View>;
  return <Page onBack={onBack}>{content}</Page>;
}
