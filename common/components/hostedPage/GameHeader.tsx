import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize } from '@/src/state/storeHooks';
import { HeaderButton } from '../headers/HeaderButton';
import { ShortText } from '../text/ShortText';
import { hostedPageStyles } from './HostedPage.styles';

/** The header above a hosted game. A game that hangs cannot show its own close button, and iOS has no back button. */
export function GameHeader({ title, onClose }: { title?: string; onClose: () => void }) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const sheet = hostedPageStyles.style;
  return (
    <View style={[sheet.header, { paddingTop: top }]}>
      <ShortText lines={2} style={sheet.headerTitle}>
        {title}
      </ShortText>
      <HeaderButton icon="close" label={t('close')} onPress={onClose} />
    </View>
  );
}
