import { useRouter } from '@/src/services/navigation/useRouter';
import { GameTile, type SlotProps } from './GameTile';

/** The button in the chat composer's attachment tray that challenges the conversation's members to a quiz. */
export default function BattleSlot({ userIds, conversationId, ...tile }: SlotProps) {
  const { navigate } = useRouter();
  const challenge = (docId: string) =>
    navigate('battleIntro', {
      docId,
      type: 'battleQuiz',
      direct: true,
      userIds,
      conversationId,
      goHome: { name: 'conversationRoom', params: { conversationId } },
    });
  return <GameTile type="battleQuiz" {...tile} onChoose={challenge} />;
}
