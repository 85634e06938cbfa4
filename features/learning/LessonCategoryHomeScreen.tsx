import { useEffect, useEffectEvent } from 'react';
import { FlatList, Text, View } from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { type Connected, connected } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import { LoadFailure } from '@/common/components/LoadFailure';
import { Notice } from '@/common/components/Notice';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { useIsInFront } from '@/common/components/useIsInFront';
import { Waiting } from '@/common/components/Waiting';
import * as meTags from '@/features/people/data/meTags';
import { AppConstants } from '@/src/core/constants';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import type { Degree, Program } from './data/catalogue';
import * as degreesRef from './data/degreesRef';
import { mayChangeMarket } from './data/markets';
import { hasUnsentMarks } from './data/unsentMarks';
import { DegreeBar } from './DegreeBar';
import { DegreeOpening } from './DegreeOpening';
import { degreeHomeStyles } from './LessonCategoryHomeScreen.styles';
import { LessonProgressCard } from './LessonProgressCard';
import { LessonContentScreen } from './screens';
import { useLessonFilters } from './useLessonFilters';

type Route = ScreenProps<{ degree?: Degree; degreeId?: string; isBoGranted?: boolean }>;

const degreeIdOf = ({ route }: Route) => route.params?.degree?.degreeId ?? route.params?.degreeId ?? '';
type Requests = Parameters<typeof app.selectors.request>[0];

const mapSelectors = {
  loadedDegree: (state: Parameters<typeof degreesRef.selectors.degreeById>[0], props: Route) => degreesRef.selectors.degreeById(state, degreeIdOf(props)),
  programs: (state: Parameters<typeof degreesRef.selectors.programs>[0], props: Route) => degreesRef.selectors.programs(state, degreeIdOf(props)),
  degreeRequest: (state: Requests, props: Route) => app.selectors.request(state, degreesRef.loadDegreeRequest(degreeIdOf(props))),
  programsRequest: (state: Requests, props: Route) => app.selectors.request(state, degreesRef.loadProgramsRequest(degreeIdOf(props))),
  allowChangeMarket: (state: Parameters<typeof meTags.selectors.tagIds>[0]) => mayChangeMarket(meTags.selectors.tagIds(state)),
  isConnected: network.selectors.isConnected,
  isCounted: (state: Parameters<typeof hasUnsentMarks>[0]) => !hasUnsentMarks(state),
};
const mapActions = {
  requestDegree: degreesRef.actions.requestLoadDegree,
  requestLoadPrograms: degreesRef.actions.requestLoadPrograms,
  requestLearningProgress: degreesRef.actions.requestLearningProgress,
};
type Props = Connected<typeof mapSelectors, typeof mapActions> & Route;

/** One degree: an invitation to its next lesson, then its programs with their lessons. */
function LessonCategoryHomeScreen({
  route,
  loadedDegree,
  programs,
  degreeRequest,
  programsRequest,
  allowChangeMarket,
  isConnected,
  isCounted,
  ...actions
}: Props) {
  const { navigate } = useRouter();
  const degreeId = degreeIdOf({ route } as Route);
  const { degree = loadedDegree, isBoGranted = false } = route.params ?? {};
  const filters = useLessonFilters(programs);

  function load() {
    if (!degree) actions.requestDegree(degreeId);
    actions.requestLoadPrograms(degreeId, null, isBoGranted || allowChangeMarket);
  }
  const open = useEffectEvent(() => (degreeId === '' || degreeId === 'undefined' ? navigate('home') : load()));
  useEffect(() => {
    if (isConnected) open();
  }, [degreeId, isConnected]);

  // Whoever comes back from a lesson finds it counted.
  const isCurrent = useIsInFront() && isConnected && isCounted;
  const renewProgress = useEffectEvent(() => actions.requestLearningProgress(degreeId));
  useEffect(() => {
    if (isCurrent) renewProgress();
  }, [isCurrent, degreeId]);
  useEffect(() => void LessonContentScreen.preload(), []);

  function openLesson(lessonId: string) {
    navigate('lessonContent', { pageIndex: 0, lessonId, isBoGranted });
    Tracker.learning.read('learning', { docId: lessonId });
  }
  const offset = useSharedValue(0);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y));
  const sheet = degreeHomeStyles.style;
  if (degree && filters.open.length > 0) {
    return (
      <View style={sheet.screen}>
        <Animated.ScrollView bounces={false} scrollEventThrottle={16} onScroll={follow} contentContainerStyle={sheet.content}>
          <DegreeOpening degree={degree} programs={filters.shown} openLesson={openLesson} />
          {filters.shown.map((program) => (
            <ProgramRow key={program.programId} program={program} openLesson={openLesson} />
          ))}
        </Animated.ScrollView>
        <DegreeBar filters={filters} offset={offset} />
      </View>
    );
  }
  const isFailed = degreeRequest.fail || programsRequest.fail;
  const isGone = [degreeRequest, programsRequest].some(({ fail, message }) => fail && message === degreesRef.DEGREE_NOT_FOUND);
  if (!isFailed && !programsRequest.success) {
    return (
      <View style={sheet.screen}>
        <Waiting />
        <DegreeBar />
      </View>
    );
  }
  return (
    <View style={sheet.empty}>
      {isGone && <Notice icon="learn" text="degree_gone" />}
      {isFailed && !isGone && <LoadFailure onRetry={load} />}
      {degree && !isFailed && <NoProgram degree={degree} />}
      <DegreeBar />
    </View>
  );
}

type RowProps = { program: Program; openLesson: (lessonId: string) => void };

const ProgramRow = ({ program, openLesson }: RowProps) => (
  <View>
    <Text accessibilityRole="header" style={degreeHomeStyles.style.rowTitle}>
      {program.title}
    </Text>
    <FlatList
      horizontal
      role="list"
      showsHorizontalScrollIndicator={false}
      data={program.lessons}
      keyExtractor={({ lessonId }) => lessonId}
      initialNumToRender={4}
      renderItem={({ item, index }) => (
        <LessonProgressCard
          lessonId={item.lessonId}
          title={item.title}
          background={item.picThumb || AppConstants.DEFAULT_IMAGE}
          index={index}
          hasBadges={item.badges.length > 0}
          loadLesson={openLesson}
        />
      )}
    />
  </View>
);

/** A degree whose lessons are still to come. */
const NoProgram = connected({}, {}, function NoProgramView({ degree, t }: Connected<Record<never, never>> & { degree: Degree }) {
  const { navigate } = useRouter();
  const { defaultPicCover, picCoverNegative, title } = degree;
  const sheet = degreeHomeStyles.style;
  return (
    <ImageOpti.Background source={{ uri: defaultPicCover }} format="fullScreen">
      <ImageOpti source={{ uri: picCoverNegative }} format="fullScreen" resizeMode="contain" disableProgressive style={sheet.emptyPicture} />
      <View style={sheet.emptyShade}>
        <Text style={sheet.emptyText}>{t('no_availiable_program').replace('${degrees.title}', title)}</Text>
        <PrimaryButton label={t('ask_back_feed')} onPress={() => navigate('home')} />
      </View>
    </ImageOpti.Background>
  );
});

export default connected(mapSelectors, mapActions, LessonCategoryHomeScreen);
