import { Text, View } from 'react-native';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from './connected';
import { screenFailureStyles } from './ScreenFailure.styles';
import { TextButton } from './TextButton';

type Props = {
  onRetry?: () => void;
  /** Stands in for a part of a screen, which does not lead away from it. */
  isPart?: boolean;
};

/** Stands in for a screen that could not be drawn, so that the user has a way on. */
export function ScreenFailure({ onRetry, isPart = false }: Props) {
  const t = useLocalize();
  const { goBack } = useRouter();
  const sheet = screenFailureStyles.style;
  return (
    <View style={sheet.screen}>
      <Text style={sheet.text}>{t(onRetry ? 'screen_not_loaded' : 'screen_failed')}</Text>
      {onRetry && <TextButton label={t('screen_retry')} onPress={onRetry} />}
      {!isPart && NavigationService.getNavigator()?.canGoBack() && <TextButton label={t('go_back')} onPress={goBack} />}
    </View>
  );
}
