import { type Connected, connected } from '@/common/components/connected';
import * as document from '@/features/content/data/document';
import * as preview from '@/features/content/data/preview';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import * as meTags from '@/features/people/data/meTags';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as degreesRef from './data/degreesRef';
import { mayChangeMarket } from './data/markets';
import { LessonContent } from './player/LessonContent';

/** Navigating with a new `opening` value remounts the player, which restarts the lesson. */
type Params = { opening?: number; lessonId?: string; degreeId?: string | null; isBoGranted?: boolean };
type Route = ScreenProps<Params>;
type Documents = Parameters<typeof document.selectors.documentStatus>[0];

const idOf = ({ route }: Route) => route.params?.lessonId ?? '';
const progressById = degreesRef.createSelectorLessonProgressById();

const mapSelectors = {
  lesson: degreesRef.selectors.lesson,
  summary: (state: Parameters<typeof degreesRef.selectors.lessonSummary>[0], props: Route) =>
    degreesRef.selectors.lessonSummary(state, idOf(props)),
  document: (state: Parameters<typeof preview.selectors.documentById>[0], props: Route) =>
    preview.selectors.documentById(state, idOf(props)),
  documentLangId: (state: Documents, props: Route) => document.selectors.documentStatus(state, 'langId', idOf(props)),
  progressLearningLesson: (state: Parameters<typeof progressById>[0], props: Route) => progressById(state, idOf(props)),
  allowCreateNote: (state: Parameters<typeof degreesRef.selectors.lessonHasGrant>[0]) =>
    degreesRef.selectors.lessonHasGrant(state, 'createMemo'),
  allowChangeMarket: (state: Parameters<typeof meTags.selectors.tagIds>[0]) =>
    mayChangeMarket(meTags.selectors.tagIds(state)),
};
const mapActions = {
  requestLoadLesson: degreesRef.actions.requestLoadLesson,
  requestReadDocument: degreesRef.actions.requestReadDocument,
  requestReadPage: document.actions.requestReadPage,
  setProgressLearning: degreesRef.actions.setProgressLearning,
  setPlayerId: mediaPlayer.actions.setPlayerId,
};

/** Plays a published lesson. */
function LessonContentScreen({ route, ...props }: Connected<typeof mapSelectors, typeof mapActions> & Route) {
  const { lessonId, degreeId = null, isBoGranted = false, opening } = route.params ?? {};
  const isOpen = props.lesson.lessonId === lessonId;
  const { title, summary, picCover } = (isOpen ? props.lesson : (props.summary ?? props.document)) ?? {};
  return (
    <LessonContent
      key={`${lessonId} ${opening}`}
      {...props}
      lessonId={lessonId}
      degreeId={degreeId}
      cover={{ title, summary: summary ?? undefined, picCover: picCover || props.document?.picCover || undefined }}
      requestName={degreesRef.loadLessonRequest(lessonId ?? '')}
      loadLesson={() => lessonId && props.requestLoadLesson(lessonId, isBoGranted || props.allowChangeMarket)}
      stopAllMediaPlayers={() => props.setPlayerId(null)}
    />
  );
}

export default connected(mapSelectors, mapActions, LessonContentScreen);
