import * as document from '@/features/content/data/document';
import * as preview from '@/features/content/data/preview';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import * as meTags from '@/features/people/data/meTags';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as degreesRef from './data/degreesRef';
import { mayChangeMarket } from './data/markets';
import { LessonContent } from './player/LessonContent';

/** Navigating with a new `opening` value remounts the player, which restarts the lesson. */
type Params = { opening?: number; lessonId?: string; degreeId?: string | null; isBoGranted?: boolean };
type Documents = Parameters<typeof document.selectors.documentStatus>[0];

const progressById = degreesRef.createSelectorLessonProgressById();

/** Plays a published lesson. */
export default function LessonContentScreen({ route }: ScreenProps<Params>) {
  const dispatch = useAppDispatch();
  const { lessonId, degreeId = null, isBoGranted = false, opening } = route.params ?? {};
  const id = lessonId ?? '';
  const lesson = useSelect(degreesRef.selectors.lesson);
  const summarised = useSelect(degreesRef.selectors.lessonSummary, id);
  const previewed = useSelect(preview.selectors.documentById, id);
  const documentLangId = useSelect((state: Documents) => document.selectors.documentStatus(state, 'langId', id));
  const allowChangeMarket = mayChangeMarket(useSelect(meTags.selectors.tagIds));
  const { title, summary, picCover } = (lesson.lessonId === lessonId ? lesson : (summarised ?? previewed)) ?? {};
  return (
    <LessonContent
      key={`${lessonId} ${opening}`}
      lessonId={lessonId}
      degreeId={degreeId}
      lesson={lesson}
      documentLangId={documentLangId}
      progressLearningLesson={useSelect(progressById, id)}
      allowCreateNote={useSelect(degreesRef.selectors.lessonHasGrant, 'createMemo')}
      cover={{ title, summary: summary ?? undefined, picCover: picCover || previewed?.picCover || undefined }}
      requestName={degreesRef.loadLessonRequest(id)}
      loadLesson={() => dispatch(degreesRef.actions.requestLoadLesson(id, isBoGranted || allowChangeMarket))}
      requestReadDocument={(...read) => dispatch(degreesRef.actions.requestReadDocument(...read))}
      requestReadPage={(...page) => dispatch(document.actions.requestReadPage(...page))}
      setProgressLearning={(progress) => dispatch(degreesRef.actions.setProgressLearning(progress))}
      stopAllMediaPlayers={() => dispatch(mediaPlayer.actions.setPlayerId(null))}
    />
  );
}
