import { ProfileLink } from '@/common/components/people/ProfileLink';
import { RankRow } from '@/common/components/people/RankRow';
import { useMe } from '@/features/people/data/useMe';
import { getFullName } from '@/src/core/getFullName';
import type { BattleRankEntry } from './data/battles';

/** One user's row in the global ranking. */
export function BattleUserRankItem({ entry: { user, rank, totalScore } }: { entry: BattleRankEntry }) {
  const isMe = useMe().userId === user.userId;
  return (
    <ProfileLink userId={user.userId}>
      <RankRow rank={rank} pic={user.profile?.pic} name={getFullName(user)} score={totalScore} isMe={isMe} />
    </ProfileLink>
  );
}
