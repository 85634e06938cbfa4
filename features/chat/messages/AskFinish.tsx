import { Text, View } from 'react-native';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { expertAskedText } from '../data/messageText';
import type { BubbleProps } from './bubbleProps';
import { messageSuggestionsStyles } from './MessageSuggestions.styles';

/** The closing message of the question assistant (a chat bot): an expert has received the question. */
export function AskFinish({ message, t }: BubbleProps) {
  const { navigate } = useRouter();
  const sheet = messageSuggestionsStyles.style;
  return (
    <View style={sheet.bubble}>
      <Text style={sheet.title}>{expertAskedText(t, message.data)}</Text>
      {NavigationService.hasRoute('home') && (
        <PrimaryButton label={t('ask_back_home')} onPress={() => navigate('home')} />
      )}
    </View>
  );
}
