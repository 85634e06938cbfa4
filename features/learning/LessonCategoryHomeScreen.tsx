import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { Notice } from '@/common/components/page/Notice';
import { LoadingOrOffline } from '@/common/components/page/LoadingOrOffline';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import type { Degree } from './data/catalogue';
import { DegreeBar } from './DegreeBar';
import { DegreeHero } from './DegreeHero';
import { degreeHomeStyles } from './LessonCategoryHomeScreen.styles';
import { NoProgram } from './NoProgram';
import { ProgramRow } from './ProgramRow';
import { LessonContentScreen } from './screens';
import { type DegreeParams, useDegree } from './useDegree';
import { type LessonFilters, useLessonFilters } from './useLessonFilters';

/** The screen of a course: a button that starts the first lesson, then all lessons in groups. */
export default function LessonCategoryHomeScreen({ route: { params = {} } }: ScreenProps<DegreeParams>) {
  const { navigate, goBack } = useRouter();
  const { hasNoId, degree, programs, load, isFailed, isGone, isLoading } = useDegree(params);
  const filters = useLessonFilters(programs);

  const leave = useEffectEvent(() => navigate('home'));
  useEffect(() => {
    if (hasNoId) leave();
  }, [hasNoId]);
  useEffect(() => void LessonContentScreen.preload(), []);

  function openLesson(lessonId: string) {
    navigate('lessonContent', { pageIndex: 0, lessonId, isBoGranted: params.isBoGranted });
    Tracker.learning.read('learning', { docId: lessonId });
  }
  const sheet = degreeHomeStyles.style;
  if (degree && filters.open.length > 0) return <Lessons degree={degree} filters={filters} openLesson={openLesson} />;
  return (
    <View style={isLoading ? sheet.screen : sheet.empty}>
      <DegreeBar isPlain={isFailed || isGone} />
      {isLoading && <LoadingOrOffline />}
      {isGone && <Notice icon="learn" text="degree_gone" action={{ label: 'go_back', onPress: goBack }} />}
      {isFailed && !isGone && <LoadFailure onRetry={load} />}
      {degree && !isFailed && !isLoading && <NoProgram degree={degree} />}
    </View>
  );
}

type LessonsProps = { degree: Degree; filters: LessonFilters; openLesson: (lessonId: string) => void };

function Lessons({ degree, filters, openLesson }: LessonsProps) {
  const offset = useSharedValue(0);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y));
  const sheet = degreeHomeStyles.style;
  return (
    <View style={sheet.screen}>
      <DegreeBar filters={filters} offset={offset} />
      <Animated.ScrollView
        bounces={false}
        scrollEventThrottle={16}
        onScroll={follow}
        contentContainerStyle={sheet.content}
      >
        <DegreeHero degree={degree} programs={filters.chosenPrograms} openLesson={openLesson} />
        {filters.shown.map((program) => (
          <ProgramRow key={program.programId} program={program} openLesson={openLesson} />
        ))}
      </Animated.ScrollView>
    </View>
  );
}
