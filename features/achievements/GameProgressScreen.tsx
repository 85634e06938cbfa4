import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Notice } from '@/common/components/Notice';
import { Page } from '@/common/components/Page';
import { Touchable } from '@/common/components/Touchable';
import { useIsInFront } from '@/common/components/useIsInFront';
import { useGameDegreeProgress, useGameLessonProgress } from '@/features/content/data/useDocumentActions';
import { useMeMarket } from '@/features/people/data/useMeTags';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { GameRow } from './GameRow';
import { gamesStyles } from './games.styles';

/** How the user has done in the games of the lessons, degree by degree. */
export default function GameProgressScreen() {
  const { currentMarketId } = useMeMarket();
  const tagsLoad = useSelect(app.selectors.listState, 'load meTags', true);
  const { degreeIds } = useGameDegreeProgress();
  const { loadGameProgressStatus, requestLoadGameProgress } = useGameLessonProgress();
  const isInFront = useIsInFront();
  // A game that was played a minute ago counts: the list is asked for again whenever the screen comes to the front.
  useEffect(() => {
    if (isInFront && currentMarketId) requestLoadGameProgress([currentMarketId]);
  }, [isInFront, currentMarketId, requestLoadGameProgress]);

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

/** A degree with the user's best game; the others open below it. */
function MeDegreeItem({ degreeId }: { degreeId: string }) {
  const { degree, lessonIds = [] } = useGameDegreeProgress(degreeId);
  const [isOpen, setOpen] = useState(false);
  const sheet = gamesStyles.style;
  const title = <Text style={sheet.title}>{degree?.title}</Text>;
  return (
    <View style={sheet.degree}>
      <View accessibilityRole="header" aria-level={2}>
        {lessonIds.length > 1 ? (
          <Touchable aria-expanded={isOpen} accessibilityLabel={degree?.title} onPress={() => setOpen(!isOpen)} style={sheet.degreeHead}>
            {title}
            <Icon icon={isOpen ? 'up-open' : 'down-open'} size={18} style={sheet.glyph} />
          </Touchable>
        ) : (
          <View style={sheet.degreeHead}>{title}</View>
        )}
      </View>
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
