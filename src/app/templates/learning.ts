import { template, type TemplateRegistry } from '@/common/components/templates';
import { countCards } from '@/features/content/templates/fullScreen/cardData';

/** Nobody passes them before they are done. */
const GAME = { look: { hidesFooter: true, isLocked: true } };

/** The pages of lessons, and the row by which others list them. A page that takes several screens says so with `screens`, from its data. */
export const learning: TemplateRegistry[string] = {
  ArticleTemplate: template(() => import('@/features/content/templates/article/ArticleTemplate')),
  DragAndDropTemplate: template(() => import('@/features/learning/templates/dragAndDrop/DragAndDropTemplate'), GAME),
  FlashCardTemplate: template(() => import('@/features/learning/templates/flashCards/FlashCardTemplate')),
  FullScreenScrollTemplate: template(() => import('@/features/content/templates/fullScreen/FullScreenScrollTemplate')),
  LessonIntroTemplate: template(() => import('@/features/learning/templates/LessonIntroTemplate')),
  LessonPreviewTemplate: template(() => import('@/features/learning/templates/LessonPreviewTemplate')),
  LessonRecapTemplate: template(() => import('@/features/learning/templates/LessonRecapTemplate')),
  MadLibTemplate: template(() => import('@/features/learning/templates/madLib/MadLibTemplate'), GAME),
  SimpleQuizzTemplate: template(() => import('@/features/learning/templates/quiz/SimpleQuizzTemplate'), GAME),
  SliderFullScreenTemplate: template(() => import('@/features/content/templates/fullScreen/SliderFullScreenTemplate'), {
    screens: countCards,
  }),
  VideoQuizzTemplate: template(() => import('@/features/learning/templates/quiz/VideoQuizzTemplate'), GAME),
  WebviewGameTemplate: template(() => import('@/features/learning/templates/webGame/WebviewGameTemplate')),
};
