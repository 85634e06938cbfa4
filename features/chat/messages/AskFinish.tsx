import { Text, View } from 'react-native';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import type { UserRecord } from '@/features/people/data/userRecord';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { BubbleProps } from './bubbleProps';
import { messageSuggestionsStyles } from './MessageSuggestions.styles';

/** Closes a conversation with the question assistant: an expert has the question now. */
export function AskFinish({ message, t }: BubbleProps) {
  const { navigate } = useRouter();
  const { firstName, lastName } = (message.data.profile ?? {}) as NonNullable<UserRecord['profile']>;
  const sheet = messageSuggestionsStyles.style;
  return (
    <View style={sheet.bubble}>
      <Text style={sheet.title}>{t('ask_expert_sent') + [firstName, lastName].filter(Boolean).join(' ') + t('ask_expert_sent_end')}</Text>
      <PrimaryButton label={t('ask_back_home')} onPress={() => navigate('home')} />
    </View>
  );
}
