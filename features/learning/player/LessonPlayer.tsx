import { useRef } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Pager } from '@/common/components/player/Pager';
import { DocumentFooter } from '@/common/components/player/DocumentFooter';
import { DocumentHeader } from '@/common/components/player/DocumentHeader';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { type Place, screenAfter } from '@/common/components/player/screens';
import { TemplatePage } from '@/common/components/player/TemplatePage';
import { usePager } from '@/common/components/player/usePager';
import { usePageStatus } from '@/common/components/player/usePageStatus';
import { useReadMarks } from '@/common/components/player/useReadMarks';
import { BEGUN, type LearningProgress, type Lesson, type NoLesson } from '../data/catalogue';
import { LessonCover, type LessonCoverData } from './LessonCover';
import { lessonPlayerStyles } from './LessonPlayer.styles';
import { resumeIndex } from './resumeIndex';
import { useLessonPages } from './useLessonPages';

export type LessonPlayerProps = {
  lessonId: string;
  /** An empty object until the lesson is loaded. */
  lesson: Lesson | NoLesson;
  cover: LessonCoverData;
  degreeId?: string | null;
  /** The lesson's language id from the `document` slice. False while it is unknown. */
  documentLangId: number | false | undefined;
  allowCreateNote: boolean;
  /** A draft cannot be liked, bookmarked or shared. */
  isDraft?: boolean;
  progressLearningLesson: Readonly<Partial<LearningProgress>>;
  requestReadPage: (docId: string, pageId: string, langId: number) => void;
  setProgressLearning: (progress: LearningProgress) => void;
  stopAllMediaPlayers: () => void;
  onClose: () => void;
};

/** The lesson player. Shows the cover immediately, and adds the pages once they are loaded. */
export function LessonPlayer(props: LessonPlayerProps) {
  const {
    lessonId,
    lesson,
    cover,
    degreeId,
    documentLangId,
    allowCreateNote,
    isDraft,
    progressLearningLesson,
    onClose,
  } = props;
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const { all, covered, pages, places } = useLessonPages(lesson);
  const { statusOf, setFailed } = usePageStatus('learning', all);
  const isSkipping = useRef(false);
  const lastRest = useRef<Place>({ page: 0, screen: -1 });

  const pager = usePager({ pages: places, onRest: onPageSettled });
  const reach = useReadMarks({
    pages,
    coveredId: covered?.pageId,
    isRendered: (page) => statusOf(page) === 'ready',
    langId: documentLangId || undefined,
    onRead: (pageId, langId) => props.requestReadPage(lessonId, pageId, langId),
  });

  function onPageSettled(place: Place) {
    const { page } = place;
    const before = lastRest.current;
    // Stop the video only if the swipe reached another page.
    if (page !== before.page || place.screen !== before.screen) props.stopAllMediaPlayers();
    const passed = isSkipping.current
      ? []
      : Array.from({ length: Math.max(0, page - before.page - 1) }, (_, index) => before.page + index);
    isSkipping.current = false;
    lastRest.current = place;
    if (page === 0) return;
    // Pager index 0 is the cover, so the lesson's pages are offset by one.
    reach([...passed, page - 1]);
    if ((progressLearningLesson.statusId ?? 0) < BEGUN)
      props.setProgressLearning({ ...progressLearningLesson, lessonId, statusId: BEGUN });
  }
  const { turnTo, hold, last, starts } = pager;
  function skip() {
    isSkipping.current = true;
    turnTo(last);
  }

  const nextPlace = resumeIndex(pages, (place) => places[place]?.look?.isLocked ?? false);
  const canResume = progressLearningLesson.statusId === BEGUN && nextPlace > 1;
  function start() {
    isSkipping.current = canResume;
    turnTo(starts[canResume ? nextPlace : 1]!);
  }

  const headerHeight = top + 64;
  const footerHeight = bottom + 60;
  const renderPage = ({ page: place, screen }: { page: number; screen: number }) => {
    const page = pages[place - 1];
    if (!page) {
      const onStart = pages.length > 0 ? start : undefined;
      return (
        <LessonCover
          {...cover}
          isBegun={canResume}
          isOnShow={screen === 0}
          footerHeight={footerHeight}
          onHold={hold}
          onStart={onStart}
        />
      );
    }
    const pageProps: PageTemplateProps<unknown, Lesson> = {
      data: page.data.data,
      pageWidth: width,
      pageHeight: height,
      headerHeight,
      footerHeight,
      pageIndex: place,
      subPageIndex: screen,
      isNotVisible: false,
      onNext: (screens) => turnTo(screenAfter(starts, { page: place, screen }, screens)),
      onSkip: skip,
      pageId: page.pageId,
      lessonId,
      lesson: lesson as Lesson,
      docId: lessonId,
      langId: page.langId,
      me: page.me,
      degreeId,
    };
    return (
      <TemplatePage
        category="learning"
        name={page.data.template}
        props={pageProps}
        status={statusOf(page)}
        onError={() => setFailed(page)}
      />
    );
  };
  return (
    <View style={lessonPlayerStyles.style.player}>
      <Pager pager={pager} renderPage={renderPage} />
      <DocumentHeader pager={pager} hasProgress={pages.length > 0} onClose={onClose} />
      {lesson.lessonId !== undefined && (
        <DocumentFooter
          pager={pager}
          docId={lessonId}
          share={{ id: lessonId }}
          allowCreateNote={allowCreateNote}
          attachment={lesson.attachment}
          isReadOnly={isDraft}
        />
      )}
    </View>
  );
}
