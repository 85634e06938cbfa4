import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { useMeProfile } from '@/common/components/menus/useMeProfile';
import { Page } from '@/common/components/page/Page';
import { ProfileLink } from '@/common/components/people/ProfileLink';
import { RankRow } from '@/common/components/people/RankRow';
import { DelayedSpinner } from '@/common/components/page/DelayedSpinner';
import {
  useDocumentActions,
  useGameLessonProgress,
  useGameRanking,
  useLeaderBoard,
} from '@/features/content/data/useDocumentActions';
import * as me from '@/features/people/data/me';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import type { RequestStatus } from '@/src/state/app';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { GameRow } from './GameRow';
import { gamesStyles } from './games.styles';

const MAX_ROWS = 3;
const NO_USER_IDS: readonly string[] = [];

/** One lesson's game: the leaderboard, the user's rank and the user's latest scores. */
export default function GlobalGameProgressScreen({
  route: { params },
}: ScreenProps<{ lessonId: string; title: string }>) {
  const { lessonId = '', title = '' } = params ?? {};
  const { langId } = useDocumentActions(lessonId);
  const { requestLoadLeaderBoard, loadLeaderBoardStatus } = useLeaderBoard(lessonId);
  const {
    meRank,
    globalRankingIds = NO_USER_IDS,
    meHistoryItems = [],
    requestLoadMeGameHistory,
    loadMeGameHistoryStatus,
  } = useGameLessonProgress(lessonId);
  const myId = useSelect(me.selectors.userId);
  const { profile } = useMeProfile();
  const lesson = useReferredDocument(lessonId);
  const loadRanking = () => requestLoadLeaderBoard(lessonId, MAX_ROWS, langId, 'gameProgressGlobalRanking');
  const loadHistory = () => requestLoadMeGameHistory(lessonId, MAX_ROWS);
  const load = useEffectEvent(() => {
    loadRanking();
    loadHistory();
  });
  useEffect(() => load(), [lessonId]);

  return (
    <Page title={title}>
      <ScrollView contentContainerStyle={gamesStyles.style.page}>
        <Section title="game_global_ranking" load={loadLeaderBoardStatus} onRetry={loadRanking}>
          {globalRankingIds.map((userId) => (
            <RankedUser key={userId} userId={userId} isMe={userId === myId} />
          ))}
          {meRank && !globalRankingIds.includes(myId ?? '') && (
            <RankRow isMe rank={meRank.rank} pic={profile.pic} name="" score={meRank.score} />
          )}
        </Section>
        <Section title="game_history" load={loadMeGameHistoryStatus} onRetry={loadHistory}>
          {meHistoryItems.slice(0, MAX_ROWS).map(({ date, score }) => (
            <GameRow
              key={date}
              pic={lesson?.picCover}
              title={title}
              date={date}
              dateFormat="DD MMM YYYY"
              score={score}
            />
          ))}
        </Section>
      </ScrollView>
    </Page>
  );
}

function RankedUser({ userId, isMe }: { userId: string; isMe: boolean }) {
  const { globalRankItem } = useGameRanking(userId);
  return globalRankItem ? (
    <ProfileLink userId={userId}>
      <RankRow {...globalRankItem} isMe={isMe} />
    </ProfileLink>
  ) : null;
}

type SectionProps = { title: string; load: RequestStatus; onRetry: () => void; children: ReactNode };

function Section({ title, load, onRetry, children }: SectionProps) {
  const t = useLocalize();
  const sheet = gamesStyles.style;
  return (
    <View style={sheet.degree}>
      <Text accessibilityRole="header" aria-level={2} style={sheet.title}>
        {t(title)}
      </Text>
      <Text style={sheet.subtitle}>{t(`${title}_subtitles`)}</Text>
      {load.fail ? <LoadFailure onRetry={onRetry} /> : load.success ? children : <DelayedSpinner isSmall />}
    </View>
  );
}
