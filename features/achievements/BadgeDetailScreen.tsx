import { useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Accordion } from '@/common/components/lists/Accordion';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Page } from '@/common/components/page/Page';
import { ShortText } from '@/common/components/text/ShortText';
import { TemplateSlot, useTemplates } from '@/common/components/templates';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as degreesRef from '@/features/learning/data/degreesRef';
import { canTryAgain } from '@/features/learning/data/lessonStatus';
import { NavigationService } from '@/src/core/NavigationService';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { badgesStyles } from './badges.styles';
import { lessonsOf } from './data/badgeLessons';
import { actions, type BadgeDetail, badgeRequest, selectors } from './data/badges';

/** Shows one badge with its lessons, and how many of them the user has completed. */
export default function BadgeDetailScreen({ route: { params = {} } }: ScreenProps<{ badgeId?: string }>) {
  const { badgeId = '' } = params;
  const dispatch = useAppDispatch();
  const badge = useSelect(selectors.badgeDetail, badgeId);
  const load = useSelect(app.selectors.listState, badgeRequest(badgeId), true);
  const degreeId = badge?.degreeRef?.degreeId;
  useEffect(() => dispatch(actions.requestBadgeDetail(badgeId)), [badgeId, dispatch]);
  useEffect(() => {
    if (degreeId) dispatch(degreesRef.actions.requestLearningProgress(degreeId));
  }, [degreeId, dispatch]);
  const { getTemplate } = useTemplates();
  useEffect(() => void getTemplate('learning', 'LessonPreviewTemplate').preload?.(), [getTemplate]);
  return (
    <Page
      title={badge?.degreeRef?.title}
      state={badge ? 'complete' : load}
      onRetry={() => dispatch(actions.requestBadgeDetail(badgeId))}
    >
      {badge && <Detail badge={badge} />}
    </Page>
  );
}

function Detail({ badge }: { badge: BadgeDetail }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const progress = useSelect(degreesRef.selectors.progressLearning);
  const showTryAgain = useSelect(canTryAgain);
  const programs = lessonsOf(badge);
  const lessons = programs.flatMap((program) => program.lessons);
  const completed = lessons.filter(({ lessonId }) => (progress[lessonId]?.rawPoints ?? 0) >= 1).length;
  const counts = [
    `${programs.length} ${t(programs.length > 1 ? 'programs' : 'program')}`,
    `${completed}/${lessons.length} ${t(completed > 1 ? 'lessons' : 'lesson')} ${t(completed > 1 ? 'lessons_completed' : 'lesson_completed')}`,
  ]
    .join(', ')
    .toLowerCase();

  function open(lessonId: string) {
    Tracker.profile.click('Badges', { docId: lessonId });
    navigate('lessonContent', { pageIndex: 0, lessonId, degreeId: badge.degreeRef?.degreeId });
  }
  const sheet = badgesStyles.style;
  return (
    <ScrollView bounces={false} contentContainerStyle={sheet.page}>
      <View style={sheet.head}>
        <ImageOpti source={{ uri: badge.pic }} format="smallThumb" disableProgressive style={sheet.headPicture} />
        <View style={sheet.headTexts}>
          <ShortText lines={4} style={sheet.headTitle}>
            {badge.title}
          </ShortText>
          <ShortText lines={2} style={sheet.headNote}>
            {counts}
          </ShortText>
        </View>
      </View>
      {badge.score > badge.documents.length && <Text style={sheet.more}>{t('badges_more_lessons_to_come')}</Text>}
      {programs.map(
        (program) =>
          Boolean(program.title) && (
            <View key={program.programId} style={sheet.program}>
              <Accordion
                title={program.title}
                // A single program (a group of lessons) is always expanded. Several programs start collapsed.
                minDisplayDefault={programs.length === 1 ? program.lessons.length : undefined}
                data={program.lessons.map((lesson) => ({ ...lesson, ocId: lesson.lessonId }))}
                renderItem={({ data: lesson }) => (
                  <Touchable
                    disabled={!NavigationService.hasRoute('lessonContent')}
                    onPress={() => open(lesson.lessonId)}
                  >
                    <TemplateSlot
                      category="learning"
                      name="LessonPreviewTemplate"
                      props={{ lesson: { ...lesson, ...progress[lesson.lessonId] }, showTryAgain }}
                    />
                  </Touchable>
                )}
              />
            </View>
          ),
      )}
    </ScrollView>
  );
}
