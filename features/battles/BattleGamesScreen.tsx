import { useState } from 'react';
import { Page } from '@/common/components/page/Page';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { BattleList } from './BattleList';
import type { CloseDestination } from './data/battles';
import { useMessages } from './useMessages';

type Params = { direct?: boolean; userIds?: readonly string[]; goHome?: CloseDestination };

/** Lists the quizzes to which the user can challenge colleagues. */
export default function BattleGamesScreen({ route: { params = {} } }: ScreenProps<Params>) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const [search, setSearch] = useState('');
  // The challenge is posted in a conversation that matches the search text, if all opponents are members of it.
  const { conversationId } = useMessages(search.trim());
  const { direct = false, userIds, goHome } = params;
  return (
    <Page title={t('select_a_challenge')}>
      <BattleList
        type="battleQuiz"
        onSearchChange={setSearch}
        onPress={(docId) =>
          navigate('battleIntro', { docId, type: 'battleQuiz', direct, userIds, conversationId, goHome })
        }
      />
    </Page>
  );
}
