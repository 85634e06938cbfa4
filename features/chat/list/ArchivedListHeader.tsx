import type { StackNavigationOptions } from '@react-navigation/stack';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { commonStyles } from '@/common/components/theme/commonStyles';
import { BackButton } from '@/common/components/headers/BackButton';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { selectors } from '../data/conversations';
import { conversationListHeaderStyles } from './ConversationListHeader.styles';

export const archivedListHeaderOptions: StackNavigationOptions = { header: () => <ArchivedListHeader /> };

function ArchivedListHeader() {
  const t = useLocalize();
  const { goBack } = useRouter();
  const { top } = useSafeAreaInsets();
  const count = useSelect(selectors.archiveCount);
  const sheet = conversationListHeaderStyles.style;
  return (
    <View style={[commonStyles.style.shadow, sheet.header, { paddingTop: top }]}>
      <BackButton onPress={goBack} style={sheet.back} />
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
        style={sheet.archiveTitle}
      >
        {`${t('archived_conversations')} (${count})`}
      </Text>
    </View>
  );
}
