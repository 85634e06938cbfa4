import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { AppConstants } from '@/src/core/constants';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import type { Degree, Program } from './data/catalogue';
import { selectors } from './data/degreesRef';
import { degreeHomeStyles } from './LessonCategoryHomeScreen.styles';

type Props = {
  degree: Degree;
  /** The groups of lessons to show. Each must contain a lesson. */
  programs: readonly Program[];
  openLesson: (lessonId: string) => void;
};

/** The space left for `DegreeBar` at the top. */
const BAR_HEIGHT = 60;

/** The top of a course's screen: the user's progress, and a button that starts the first lesson. */
export function DegreeHero({ degree, programs, openLesson }: Props) {
  const t = useLocalize();
  const statuses = useSelect(selectors.lessonStatuses);
  const lessons = programs.flatMap((program) => program.lessons);
  const first = lessons[0]!;
  const done = lessons.filter(({ lessonId }) => statuses.get(lessonId) === 'lesson_completed').length;
  const { top } = useSafeAreaInsets();
  const sheet = degreeHomeStyles.style;
  return (
    <>
      <ImageOpti.Background
        source={{ uri: first.picCover || AppConstants.DEFAULT_IMAGE }}
        format="fullScreen"
        priority="high"
        style={sheet.picture}
      >
        <LinearGradient
          colors={['transparent', 'rgba(0, 0, 0, 0.45)', 'black']}
          locations={[0.1, 0.5, 1]}
          style={sheet.pictureShade}
        />
      </ImageOpti.Background>
      <View style={[sheet.opening, { paddingTop: top + BAR_HEIGHT }]}>
        <Text accessibilityRole="header" style={sheet.degreeTitle}>
          {degree.title}
        </Text>
        {done > 0 && (
          <View style={sheet.progress}>
            <View style={sheet.track}>
              <View style={[sheet.fill, { width: `${(done / lessons.length) * 100}%` }]} />
            </View>
            <Text style={sheet.progressText}>{t('learning_lessons_done', { done, all: lessons.length })}</Text>
          </View>
        )}
        <Text style={sheet.lessonTitle}>{first.title}</Text>
        <Text style={sheet.programTitle}>{programs[0]!.title}</Text>
        <PrimaryButton
          label={t('lesson_start_lesson')}
          onPress={() => openLesson(first.lessonId)}
          style={sheet.start}
        />
      </View>
    </>
  );
}
