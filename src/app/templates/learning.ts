import { template, type TemplateRegistry } from '@/common/components/templates';
import { countCards } from '@/features/content/templates/fullScreen/cardData';
import { lessonPage } from '@/features/learning/player/lessonPage';

/** The pages of lessons, and the row by which others list them. A page that takes several screens says so with `screens`, from its data. */
export const learning: TemplateRegistry[string] = {
  ArticleTemplate: lessonPage(() => import('@/features/content/templates/article/ArticleTemplate')),
  DragAndDropTemplate: lessonPage(() => import('@/features/learning/templates/dragAndDrop/DragAndDropTemplate')),
  FlashCardTemplate: lessonPage(() => import('@/features/learning/templates/flashCards/FlashCardTemplate')),
  FullScreenScrollTemplate: lessonPage(() => import('@/features/content/templates/fullScreen/FullScreenScrollTemplate')),
  LessonIntroTemplate: lessonPage(() => import('@/features/learning/templates/LessonIntroTemplate')),
  LessonPreviewTemplate: template(() => import('@/features/learning/templates/LessonPreviewTemplate')),
  LessonRecapTemplate: lessonPage(() => import('@/features/learning/templates/LessonRecapTemplate')),
  MadLibTemplate: lessonPage(() => import('@/features/learning/templates/madLib/MadLibTemplate')),
  SimpleQuizzTemplate: lessonPage(() => import('@/features/learning/templates/quiz/SimpleQuizzTemplate')),
  SliderFullScreenTemplate: lessonPage(() => import('@/features/content/templates/fullScreen/SliderFullScreenTemplate'), { screens: countCards }),
  VideoQuizzTemplate: lessonPage(() => import('@/features/learning/templates/quiz/VideoQuizzTemplate')),
  WebviewGameTemplate: lessonPage(() => import('@/features/learning/templates/webGame/WebviewGameTemplate')),
};
