import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { AccordionHeading } from '@/common/components/lists/Accordion';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { useGameDegreeProgress, useGameLessonProgress } from '@/features/content/data/useDocumentActions';
import { hasUnsentMarks } from '@/features/learning/data/unsentMarks';
import { LOAD_TAGS } from '@/features/people/data/meTags';
import { useMeMarket } from '@/features/people/data/useMeTags';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useSelect } from '@/src/state/storeHooks';
import { GameRow } from './GameRow';
import { gamesStyles } from './games.styles';

/** The user's scores in games that are part of lessons, grouped by course. */
export default function GameProgressScreen() {
  const { currentMarketId } = useMeMarket();
  const tagsLoad = useSelect(app.selectors.listState, LOAD_TAGS, true);
  const { degreeIds } = useGameDegreeProgress();
  const { loadGameProgressStatus, requestLoadGameProgress } = useGameLessonProgress();
  const isScreenFocused = useIsScreenFocused();
  const hasUnsentScore = useSelect(hasUnsentMarks);
  // Refetch when the screen gains focus and when the last score has been sent, so that a just-played game is included.
  useEffect(() => {
    if (isScreenFocused && currentMarketId) requestLoadGameProgress([currentMarketId]);
  }, [isScreenFocused, hasUnsentScore, currentMarketId, requestLoadGameProgress]);

  const isOver = currentMarketId ? loadGameProgressStatus.done : tagsLoad !== 'loading';
  const hasFailed = Boolean(currentMarketId) && loadGameProgressStatus.fail;
  const state = degreeIds.length > 0 ? 'complete' : !isOver ? 'loading' : hasFailed ? 'failed' : 'complete';
  return (
    <Page state={state} onRetry={() => currentMarketId && requestLoadGameProgress([currentMarketId])}>
      {degreeIds.length > 0 ? (
        <ScrollView contentContainerStyle={gamesStyles.style.page}>
          {degreeIds.map((degreeId) => (
            <MeDegreeItem key={degreeId} degreeId={degreeId} />
          ))}
        </ScrollView>
      ) : (
        <Notice icon="games" text="game_progress_not_found" />
      )}
    </Page>
  );
}

/** The user's games in one course. While collapsed, only the game with the user's best rank is shown. */
function MeDegreeItem({ degreeId }: { degreeId: string }) {
  const { degree, lessonIds = [] } = useGameDegreeProgress(degreeId);
  const [isOpen, setOpen] = useState(false);
  const sheet = gamesStyles.style;
  return (
    <View style={sheet.degree}>
      <AccordionHeading
        title={degree?.title ?? ''}
        isOpen={isOpen}
        onToggle={lessonIds.length > 1 ? () => setOpen(!isOpen) : undefined}
        sheet={sheet}
      />
      {lessonIds.slice(0, isOpen ? undefined : 1).map((lessonId) => (
        <MeLessonItem key={lessonId} lessonId={lessonId} />
      ))}
    </View>
  );
}

function MeLessonItem({ lessonId }: { lessonId: string }) {
  const { navigate } = useRouter();
  const { meRank } = useGameLessonProgress(lessonId);
  if (!meRank) return null;
  return (
    <Touchable onPress={() => navigate('globalGameScreen', { lessonId, title: meRank.title })}>
      <GameRow {...meRank} />
    </Touchable>
  );
}
