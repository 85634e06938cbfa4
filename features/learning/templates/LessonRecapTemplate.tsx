/*
 * Builds the scrolling end page of a lesson and decides when the result dialog may cover it.
 * `useLessonOutcome` delivers the result some time after the page comes into view, and the dialog
 * is rendered from it until the user closes that kind of result. Scrolling runs on a separate
 * path: the scroll handler writes `offset`, `header` is derived from it, and `usePageLook`
 * receives that value. Retrying and choosing a suggested lesson both go through `open`, while the
 * finish button goes back.
 */
import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import Animated, {
  interpolate,
  useAnimatedScrollHandler,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { lazily } from '@/common/components/page/lazily';
import { usePageLook } from '@/common/components/player/PageSlot';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { AppConstants } from '@/src/core/constants';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import type { Lesson } from '../data/catalogue';
import { LessonProgressCard } from '../LessonProgressCard';
import { useLessonOutcome } from '../result/useLessonOutcome';
import { lessonResultStyles } from './LessonRecapTemplate.styles';

const OutcomeDialog = lazily(() => import('../result/OutcomeDialog'), { isPart: true });

/** The image's path on the media server. */
const CONGRATULATION_IMAGE = 'general-assets/congrat.png';

type Props = PageTemplateProps<unknown, Lesson>;

/** A lesson's last page: its key points, the result dialog and suggested lessons. */
export default function LessonRecapTemplate({
  lesson,
  lessonId = '',
  degreeId,
  subPageIndex,
  pageWidth,
  pageHeight,
  headerHeight,
  footerHeight,
}: Props) {
  const t = useLocalize();
  const { goBack, navigate } = useRouter();
  const isScreenFocused = useIsScreenFocused();
  const hasBadges = Boolean(lesson?.badges?.length);
  // Stays undefined until the progress response is in, so the page must work without it. The hook
  // keeps the progress of its first render as the "before" state, so remounting this page would
  // compare the result with newer progress.
  const outcome = useLessonOutcome({ lessonId, degreeId, isOnShow: subPageIndex === 0, hasBadges });
  /** The result whose dialog the user has closed, e.g. "tryAgain". The dialog reopens only for a different result. */
  const [seen, setSeen] = useState<string>();
  /** Opens a lesson at its cover. A new `opening` value restarts the lesson if it is already open. */
  const open = (nextId: string) => navigate('lessonContent', { lessonId: nextId, pageIndex: 0, opening: Date.now() });

  // Fetches the dialog's code as soon as the page mounts, while the result is still being
  // requested, to shorten the wait when the dialog is due.
  useEffect(() => void OutcomeDialog.preload(), []);

  // As the image at the top scrolls away, the header's icons turn dark.
  const offset = useSharedValue(0);
  // Full strength up to an offset of 130 and zero from 190 on, e.g. 0.5 at 160. Without 'clamp'
  // the value would leave the range 0 to 1 outside these offsets.
  const header = useDerivedValue(() => interpolate(offset.get(), [130, 190], [1, 0], 'clamp'));
  // Without a recap text, the picture starts 10 points below the header instead of under it, so
  // the header keeps the value 0 at any scroll offset.
  usePageLook({ header: lesson?.lessonRecap ? header : 0, footer: 0 });
  // Writes to a shared value and not to state, so scrolling does not render the page again.
  const follow = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y));

  // Must stay below the hooks: React needs the same hooks in each render, whether `lesson` is
  // there or not.
  if (!lesson) return null;
  // `next` is read without a check, so a lesson with no suggestions needs an empty list here. With
  // an empty list, the heading and the row are both left out.
  const { lessonRecap, picLessonRecap, picCover, title, next } = lesson;
  const sheet = lessonResultStyles.style;
  // `lessonRecap` switches both the picture and the text. With it, the picture falls back from
  // `picLessonRecap` to `picCover` to the default image, and `||` makes empty strings fall through
  // too. The dialog lies beside the scroll view, so it does not scroll away. It needs a result of
  // a kind not yet closed, a focused screen and this page on show, which keeps it from appearing
  // over another screen or page.
  return (
    <View style={{ width: pageWidth, height: pageHeight }}>
      <Animated.ScrollView
        bounces={false}
        scrollEventThrottle={1}
        onScroll={follow}
        style={sheet.page}
        contentContainerStyle={{ paddingBottom: footerHeight + 32 }}
      >
        {lessonRecap ? (
          <ImageOpti
            source={{ uri: picLessonRecap || picCover || AppConstants.DEFAULT_IMAGE }}
            format="card"
            style={sheet.picture}
          />
        ) : (
          <ImageOpti
            source={{ uri: `${AppConstants.IMAGE_OPTI_USE_FOR}${CONGRATULATION_IMAGE}` }}
            format="card"
            resizeMode="contain"
            disableProgressive
            style={{
              alignSelf: 'center',
              marginTop: headerHeight + 10,
              width: pageWidth * 0.75,
              height: pageHeight * 0.2,
            }}
          />
        )}
        <View style={sheet.body}>
          <Text accessibilityRole="header" style={sheet.title}>
            {t(lessonRecap ? 'lesson_what_to_remeber' : 'congrats')}
          </Text>
          {lessonRecap ? (
            lessonRecap.split(/\r?\n/).map((line, index) => <Point key={index} text={line} />)
          ) : (
            <Text style={sheet.text}>
              {`${t('congratsMessage')} `}
              <Text style={sheet.strong}>{title}</Text>
              {` ${t('congratsMessagEnd')}`}
            </Text>
          )}
        </View>
        {next.length > 0 && (
          <>
            <Text accessibilityRole="header" aria-level={2} style={sheet.nextTitle}>
              {t('lesson_suggested_lessons')}
            </Text>
            <ScrollView
              horizontal
              nestedScrollEnabled
              showsHorizontalScrollIndicator={false}
              contentContainerStyle={sheet.next}
            >
              {next.map((suggested, index) => (
                <LessonProgressCard
                  key={suggested.lessonId}
                  lessonId={suggested.lessonId}
                  title={suggested.title}
                  background={suggested.picCard}
                  index={index}
                  hasBadges={Boolean(suggested.badges?.length)}
                  loadLesson={open}
                />
              ))}
            </ScrollView>
          </>
        )}
        <PrimaryButton level="secondary" label={t('lesson_finish')} onPress={goBack} style={sheet.finish} />
      </Animated.ScrollView>
      {outcome && outcome.kind !== seen && isScreenFocused && subPageIndex === 0 && (
        <OutcomeDialog
          outcome={outcome}
          hasBadges={hasBadges}
          onClose={() => setSeen(outcome.kind)}
          onRetry={() => open(lessonId)}
        />
      )}
    </View>
  );
}

/**
 * Shows one line of the recap text. A line with nothing but white space becomes a spacer without a
 * mark, so "A", a blank line and "B" give two marked points with extra room between them.
 */
function Point({ text }: { text: string }) {
  const sheet = lessonResultStyles.style;
  if (text.trim() === '') return <View style={sheet.gap} />;
  return (
    <View style={sheet.point}>
      <Icon icon="ok" size={16} style={sheet.mark} />
      <Text style={sheet.text}>{text}</Text>
    </View>
  );
}
