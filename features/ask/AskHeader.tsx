import type { StackNavigationOptions } from '@react-navigation/stack';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from '@/common/components/headers/BackButton';
import { Icon } from '@/common/components/icons/Icon';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { Touchable } from '@/common/components/buttons/Touchable';
import { AppConstants } from '@/src/core/constants';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { askHeaderStyles } from './AskHeader.styles';

export const askHeaderOptions: StackNavigationOptions = { header: () => <AskHeader hasHistoryButton /> };
export const askHistoryHeaderOptions: StackNavigationOptions = { headerShown: true, header: () => <AskHeader /> };

/** A header with the avatar and name of the question assistant (a chat bot). */
function AskHeader({ hasHistoryButton = false }: { hasHistoryButton?: boolean }) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const { navigate, goBack } = useRouter();
  const sheet = askHeaderStyles.style;
  return (
    <View style={[sheet.header, { paddingTop: top }]}>
      <View style={sheet.row}>
        <BackButton onPress={goBack} style={sheet.back} />
        <ProfilePicture pictures={[AppConstants.BOT_AVATAR]} containerStyle={sheet.picture} />
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
          style={sheet.title}
        >
          {AppConstants.BOT_NAME}
        </Text>
        {hasHistoryButton && (
          <Touchable accessibilityLabel={t('ask_history')} onPress={() => navigate('askHistory')} style={sheet.button}>
            <Icon icon="time" size={22} style={sheet.glyph} />
          </Touchable>
        )}
      </View>
    </View>
  );
}
