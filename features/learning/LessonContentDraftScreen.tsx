import { useEffect } from 'react';
import { type Connected, connected } from '@/common/components/connected';
import * as preview from '@/features/content/data/preview';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as degreesDraftRef from './data/degreesDraftRef';
import { LessonContent } from './player/LessonContent';

type Route = ScreenProps<{ lessonId?: string; lang?: string | null }>;

const mapSelectors = {
  lesson: degreesDraftRef.selectors.lesson,
  documentLangId: degreesDraftRef.selectors.langId,
  document: (state: Parameters<typeof preview.selectors.documentById>[0], { route }: Route) =>
    preview.selectors.documentById(state, route.params?.lessonId ?? ''),
};
const mapActions = {
  requestLoadLesson: degreesDraftRef.actions.requestLoadLesson,
  closeLesson: degreesDraftRef.actions.closeLesson,
  setPlayerId: mediaPlayer.actions.setPlayerId,
};

const NO_PROGRESS = {};
/** A preview does not mark pages as read. */
const nothing = () => {};

/** Previews an unpublished lesson in the regular lesson player. */
function LessonContentDraftScreen({
  route,
  closeLesson,
  ...props
}: Connected<typeof mapSelectors, typeof mapActions> & Route) {
  const { lessonId, lang } = route.params ?? {};
  useEffect(() => () => closeLesson(lessonId), [lessonId, closeLesson]);
  const { title, summary, picCover } = props.lesson.lessonId === lessonId ? props.lesson : {};
  return (
    <LessonContent
      key={`${lessonId} ${lang}`}
      {...props}
      lessonId={lessonId}
      cover={{ title, summary, picCover: picCover || props.document?.picCover || undefined }}
      requestName={degreesDraftRef.loadDraftRequest(lessonId ?? '')}
      loadLesson={() => lessonId && props.requestLoadLesson(lessonId, lang === 'null' ? null : lang)}
      allowCreateNote={false}
      isDraft
      progressLearningLesson={NO_PROGRESS}
      requestReadDocument={nothing}
      requestReadPage={nothing}
      setProgressLearning={nothing}
      stopAllMediaPlayers={() => props.setPlayerId(null)}
    />
  );
}

export default connected(mapSelectors, mapActions, LessonContentDraftScreen);
