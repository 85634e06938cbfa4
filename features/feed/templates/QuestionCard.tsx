import { Text, View } from 'react-native';
import { DateText } from '@/common/components/text/DateText';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { ENTRY_HEADING } from '@/common/components/text/heading';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { UserCard } from '@/common/components/people/UserCard';
import { isAnswerPending, isHandedOver } from '@/features/ask/data/askChanges';
import * as me from '@/features/people/data/me';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { FeedCardProps } from '../cards/cardContracts';
import { cardStyles } from '../cards/card.styles';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize, useSelect } from '@/src/state/storeHooks';

/** The feed card of a question, with its first answer. The expert who was asked gets an "answer" button. */
export default function QuestionCard({ data }: FeedCardProps) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const userId = useSelect(me.selectors.userId);
  const { docId, type, title, picCard, updateDate, author, answers, recipient } = data;
  const answer = answers?.[0];
  const isUnsent = useSelect(isAnswerPending, docId);
  const isHandedOn = useSelect(isHandedOver, docId);
  const isForMe = !answer && !isHandedOn && recipient?.userId === userId;
  const [label, route, params] =
    type === 'answer' || answer
      ? (['read', 'question', { questionId: docId, author: answer?.author }] as const)
      : (['answer', 'answer', { refId: docId }] as const);
  const hasButton = (label === 'read' || (isForMe && !isUnsent)) && NavigationService.hasRoute(route);
  const sheet = cardStyles.style;
  return (
    <View>
      {picCard ? <ImageOpti.Background source={{ uri: picCard }} format="card" style={sheet.questionPicture} /> : null}
      {isForMe ? (
        <View style={[sheet.forMe, !picCard && sheet.forMeAlone]}>
          <Icon icon="question" size={20} style={sheet.white} />
          <ShortText style={sheet.forMeText}>{t(isUnsent ? 'answer_unsent' : 'question_for_you')}</ShortText>
          <DateText value={updateDate} style={sheet.white} />
        </View>
      ) : (
        <FeedBar docId={docId} date={updateDate} pending={!answer} />
      )}
      <View style={[sheet.texts, isForMe && { paddingTop: 20 }]}>
        <Text {...ENTRY_HEADING} style={sheet.title}>
          {title}
        </Text>
        {answer && (
          <ShortText lines={2} style={sheet.summary}>
            {answer.title}
          </ShortText>
        )}
        <UserCard data={answer?.author ?? author} />
        {hasButton && (
          <SecondaryButton label={t(label)} onPress={() => deepNavigate(route, params)} style={sheet.button} />
        )}
      </View>
    </View>
  );
}
