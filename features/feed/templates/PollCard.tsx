import { usePoll } from '@/features/battles/data/usePoll';
import type { FeedCardProps } from '../cards/cardContracts';
import { GameCard } from '../cards/GameCard';

/** The feed card of a poll. */
export default function PollCard({ data, isCommentable }: FeedCardProps) {
  const { label, open } = usePoll(data.docId);
  return <GameCard data={data} isCommentable={isCommentable} kind="poll" label={label} onOpen={open} />;
}
