import { Text, View } from 'react-native';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { UserCard } from '@/common/components/people/UserCard';
import type { ChatMessage } from '@/features/chat/data/types';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { questionMessageStyles } from './questionMessage.styles';
import { useAskedQuestion } from './useAskedQuestion';

type Props = { refId: string; isOwner?: boolean; optionalText?: string | null; message: ChatMessage };

/** The chat message for an answer, shown under the title of its question. */
export default function AnswerMessageTemplate({ refId, isOwner = false, optionalText, message }: Props) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const answer = useReferredDocument(refId);
  const questionId = answer?.question?.questionId;
  // Reload the question if the cached copy still shows it as unanswered.
  useAskedQuestion(questionId);
  if (!answer) return null;
  const { author, question, title, updateDate } = answer;
  const isFromAuthor = author?.userId === message.user?.userId;
  const sheet = questionMessageStyles.style;
  return (
    <View style={[sheet.column, isOwner && sheet.ownColumn]}>
      {optionalText ? <Text style={sheet.side}>{t(isOwner ? `${optionalText}_owner` : optionalText)}</Text> : null}
      <View style={[sheet.card, isOwner && sheet.ownCard]}>
        <FeedBar docId={refId} date={updateDate} />
        <View style={sheet.texts}>
          <Text numberOfLines={3} style={sheet.title}>
            {question?.title}
          </Text>
          {title ? (
            <Text numberOfLines={6} style={sheet.answer}>
              {title}
            </Text>
          ) : null}
          {!isFromAuthor && <UserCard data={author} />}
          <View style={sheet.buttons}>
            <SecondaryButton label={t('read')} onPress={() => deepNavigate('question', { questionId })} />
          </View>
        </View>
      </View>
    </View>
  );
}
