import { useEffect } from 'react';
import * as preview from '@/features/content/data/preview';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as degreesDraftRef from './data/degreesDraftRef';
import { LessonContent } from './player/LessonContent';

const NO_PROGRESS = {};
/** A preview does not mark pages as read. */
const nothing = () => {};

/** Previews an unpublished lesson in the regular lesson player. */
export default function LessonContentDraftScreen({ route }: ScreenProps<{ lessonId?: string; lang?: string | null }>) {
  const dispatch = useAppDispatch();
  const { lessonId, lang } = route.params ?? {};
  const lesson = useSelect(degreesDraftRef.selectors.lesson);
  const document = useSelect(preview.selectors.documentById, lessonId ?? '');
  useEffect(() => () => dispatch(degreesDraftRef.actions.closeLesson(lessonId)), [lessonId, dispatch]);
  const { title, summary, picCover } = lesson.lessonId === lessonId ? lesson : {};
  return (
    <LessonContent
      key={`${lessonId} ${lang}`}
      lessonId={lessonId}
      lesson={lesson}
      documentLangId={useSelect(degreesDraftRef.selectors.langId)}
      cover={{ title, summary, picCover: picCover || document?.picCover || undefined }}
      requestName={degreesDraftRef.loadDraftRequest(lessonId ?? '')}
      loadLesson={() =>
        lessonId && dispatch(degreesDraftRef.actions.requestLoadLesson(lessonId, lang === 'null' ? null : lang))
      }
      allowCreateNote={false}
      isDraft
      progressLearningLesson={NO_PROGRESS}
      requestReadDocument={nothing}
      requestReadPage={nothing}
      setProgressLearning={nothing}
      stopAllMediaPlayers={() => dispatch(mediaPlayer.actions.setPlayerId(null))}
    />
  );
}
