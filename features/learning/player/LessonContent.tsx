import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { HeaderButton } from '@/common/components/headers/HeaderButton';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { Notice } from '@/common/components/page/Notice';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { useRouter } from '@/src/services/navigation/useRouter';
import { PerfTelemetry } from '@/src/services/telemetry/PerfTelemetry';
import * as app from '@/src/state/app';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LessonPlayer, type LessonPlayerProps } from './LessonPlayer';
import { lessonPlayerStyles } from './LessonPlayer.styles';

type Props = Omit<LessonPlayerProps, 'lessonId' | 'onClose'> & {
  lessonId?: string;
  /** The name of the request that loads the lesson. */
  requestName: string;
  loadLesson: () => void;
  requestReadDocument: (docId: string, langId: number) => void;
};

/** Loads a lesson and shows the player, or an error if it cannot be loaded. */
export function LessonContent({ lessonId, requestName, loadLesson, requestReadDocument, ...props }: Props) {
  const { navigate, goBack } = useRouter();
  const { fail } = useSelect(app.selectors.request, requestName);
  const isGone = useSelect(app.selectors.isGone, requestName);
  const lesson = props.lesson.lessonId === lessonId ? props.lesson : {};
  const isLoaded = lesson.lessonId !== undefined;
  const timerKey = `lesson_${lessonId}`;

  const open = useEffectEvent(() => {
    PerfTelemetry.start('lesson', timerKey);
    if (lessonId) loadLesson();
    else navigate('home');
  });
  useEffect(() => open(), [lessonId]);

  const isFailed = fail && !isLoaded;
  useAutoRetry(isFailed, loadLesson);

  const langId = (isLoaded && props.documentLangId) || undefined;
  const markOpened = useEffectEvent(() => {
    PerfTelemetry.ping(timerKey);
    if (lessonId && langId) requestReadDocument(lessonId, langId);
  });
  useEffect(() => markOpened(), [langId]);

  if (!lessonId) return null;
  if (isFailed) return <NoLessonNotice isGone={isGone} onRetry={loadLesson} onClose={goBack} />;
  return <LessonPlayer {...props} lessonId={lessonId} lesson={lesson} onClose={goBack} />;
}

function NoLessonNotice({ isGone, onRetry, onClose }: { isGone: boolean; onRetry: () => void; onClose: () => void }) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  const sheet = lessonPlayerStyles.style;
  return (
    <View style={sheet.failure}>
      {isGone ? (
        <Notice icon="learn" text="lesson_gone" action={{ label: 'go_back', onPress: onClose }} />
      ) : (
        <LoadFailure onRetry={onRetry} />
      )}
      <View style={[sheet.close, { top: top + 22 }]}>
        <HeaderButton icon="close" label={t('close')} onPress={onClose} />
      </View>
    </View>
  );
}
