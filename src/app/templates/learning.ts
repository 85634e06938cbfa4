import { template, type TemplateRegistry } from '@/common/components/templates';
import { countCards } from '@/features/content/templates/fullScreen/cardData';

/**
 * Options for lesson pages that are games: the lesson's footer is hidden, and the user must finish the game to go on.
 */
const GAME = { look: { hidesFooter: true, isLocked: true } };

/**
 * The templates of lesson pages and of a lesson's list row. If one lesson page is shown as several screens, its
 * template's `screens` function returns how many.
 */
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
