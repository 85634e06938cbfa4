import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize, useSelect } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { LinearGradient } from '@/platform/LinearGradient';
import { AppConstants } from '@/src/core/constants';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import type { Degree, Program } from './data/catalogue';
import { loadProgressRequest, selectors } from './data/degreesRef';
import type { LessonStatus } from './data/lessonStatus';
import { degreeHomeStyles } from './LessonCategoryHomeScreen.styles';

type Props = { degree: Degree; programs: readonly Program[]; openLesson: (lessonId: string) => void };

/** What the bar over the picture takes. */
const BAR = 60;

const INVITATIONS: Readonly<Record<LessonStatus, string>> = {
  in_progress: 'lesson_go_on',
  lesson_tryagain: 'list_retry',
  lesson_completed: 'lesson_start_lesson',
};

/** False until the back end has first said how far the user is: an invitation to another lesson would change under the finger. */
function useIsCounted(degreeId: string, isBegun: boolean) {
  const { count, done } = useSelect(app.selectors.request, loadProgressRequest(degreeId));
  const isConnected = useSelect(network.selectors.isConnected);
  return isBegun || !isConnected || done || count > 1;
}

/** Invites to the first lesson that the user has not come to the end of, then to those to try again, or to the very first one. */
export function DegreeOpening({ degree, programs, openLesson }: Props) {
  const t = useLocalize();
  const statuses = useSelect(selectors.lessonStatuses);
  const steps = programs.flatMap((program) => program.lessons.map((lesson) => ({ program, lesson })));
  const statusOf = ({ lesson }: (typeof steps)[number]) => statuses.get(lesson.lessonId);
  const open = steps.filter((step) => statusOf(step) !== 'lesson_completed');
  const next = open.find((step) => statusOf(step) !== 'lesson_tryagain') ?? open[0] ?? steps[0];
  const done = steps.length - open.length;
  const isCounted = useIsCounted(
    degree.degreeId,
    steps.some((step) => statusOf(step)),
  );
  const { top } = useSafeAreaInsets();
  const sheet = degreeHomeStyles.style;
  if (!isCounted) return <View style={sheet.opening} />;
  return (
    <>
      <ImageOpti.Background source={{ uri: next?.lesson.picCover || AppConstants.DEFAULT_IMAGE }} format="fullScreen" priority="high" style={sheet.picture}>
        <LinearGradient colors={['transparent', 'rgba(0, 0, 0, 0.45)', 'black']} locations={[0.1, 0.5, 1]} style={sheet.pictureShade} />
      </ImageOpti.Background>
      <View style={[sheet.opening, { paddingTop: top + BAR }]}>
        <Text accessibilityRole="header" style={sheet.degreeTitle}>
          {degree.title}
        </Text>
        {done > 0 && (
          <View style={sheet.progress}>
            <View style={sheet.track}>
              <View style={[sheet.fill, { width: `${(done / steps.length) * 100}%` }]} />
            </View>
            <Text style={sheet.progressText}>{t('learning_lessons_done', { done, all: steps.length })}</Text>
          </View>
        )}
        {next && (
          <>
            <Text style={sheet.lessonTitle}>{next.lesson.title}</Text>
            <Text style={sheet.programTitle}>{next.program.title}</Text>
            <PrimaryButton label={t(INVITATIONS[statusOf(next) ?? 'lesson_completed'])} onPress={() => openLesson(next.lesson.lessonId)} style={sheet.start} />
          </>
        )}
      </View>
    </>
  );
}
