import { useLocalize } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { BattleList } from './BattleList';
import type { GoHome } from './data/battles';

type Params = { userIds?: readonly string[]; conversationId?: string; goHome?: GoHome };

/** After a game: which one next? Whoever has just played is challenged again, in the same conversation. */
export default function BattleGamesScreen({ route: { params = {} } }: ScreenProps<Params>) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const { userIds = [], conversationId, goHome } = params;
  const room = conversationId ? { name: 'conversationRoom', params: { conversationId } } : undefined;
  const rematch = { direct: userIds.length > 1, userIds, conversationId: room && conversationId, goHome: goHome || room || true };
  return (
    <Page title={t('select_a_challenge')}>
      <BattleList type="battleQuiz" onPress={(docId) => navigate('battleIntro', { docId, type: 'battleQuiz', ...rematch })} />
    </Page>
  );
}
