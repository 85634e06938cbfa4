/*
 * Fills the shared `GameCard` with what is particular to a battle: its kind, its label and the way
 * to its intro screen.
 */
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { FeedCardProps } from '../cards/cardContracts';
import { GameCard } from '../cards/GameCard';

/** The feed card of a battle: a quiz played against a colleague. */
export default function BattleCard({ data, isCommentable }: FeedCardProps) {
  const { deepNavigate } = useRouter();
  // Without the route, `onOpen` is undefined instead of a handler that leads nowhere.
  const open = NavigationService.hasRoute('battleIntro')
    ? () => deepNavigate('battleIntro', { docId: data.docId, type: 'battleQuiz' })
    : undefined;
  return (
    <GameCard data={data} isCommentable={isCommentable} kind="battleQuiz" label="battle_card_button" onOpen={open} />
  );
}
