import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { GameBubble } from './GameBubble';

type Props = { refId: string; isOwner?: boolean };

/** The chat message for a shared quiz. A press opens the quiz intro, where the user picks opponents. */
export default function BattleMessageTemplate({ refId, isOwner = false }: Props) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const quiz = useReferredDocument(refId);
  if (!quiz) return null;
  const open = NavigationService.hasRoute('battleIntro')
    ? () => deepNavigate('battleIntro', { docId: refId, type: 'battleQuiz' })
    : undefined;
  return (
    <GameBubble
      isOwner={isOwner}
      icon="battle"
      picture={quiz.picCard || quiz.picCover || undefined}
      title={quiz.title}
      label={t('battle_card_button')}
      onPress={open}
    />
  );
}
