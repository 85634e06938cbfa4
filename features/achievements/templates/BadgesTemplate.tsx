import { LoadFailure } from '@/common/components/LoadFailure';
import { Waiting } from '@/common/components/Waiting';
import { Badges, useBadges } from '../Badges';

/** The points and badges as a section of the user's own profile page. */
export default function BadgesTemplate() {
  const { state, load } = useBadges();
  if (state === 'failed') return <LoadFailure onRetry={load} />;
  return state === 'loading' ? <Waiting isSmall /> : <Badges />;
}
