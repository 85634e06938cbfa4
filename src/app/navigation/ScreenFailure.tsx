import { Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { TextButton } from '@/common/components/TextButton';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { screenFailureStyles } from './ScreenFailure.styles';

/** Stands in for a screen that could not be drawn, so that the user has a way on. */
export function ScreenFailure() {
  const t = useLocalize();
  const { goBack } = useRouter();
  const sheet = screenFailureStyles.style;
  return (
    <View style={sheet.screen}>
      <Text style={sheet.text}>{t('screen_failed')}</Text>
      {NavigationService.getNavigator()?.canGoBack() && <TextButton label={t('go_back')} onPress={goBack} />}
    </View>
  );
}
