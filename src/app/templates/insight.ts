import { template, type TemplateRegistry } from '@/common/components/templates';
import { countCards } from '@/features/content/templates/fullScreen/cardData';

/** For pages that are games: in a lesson, hides the footer, and locks the next page until the game is finished. */
const GAME = { look: { hidesFooter: true, isLocked: true } };

/** The page templates of insights and lessons. `screens` counts the screens of a page that the user swipes through. */
export const insight: TemplateRegistry[string] = {
  ArticleTemplate: template(() => import('@/features/content/templates/article/ArticleTemplate')),
  DragAndDropTemplate: template(() => import('@/features/learning/templates/dragAndDrop/DragAndDropTemplate'), GAME),
  FlashCardTemplate: template(() => import('@/features/learning/templates/flashCards/FlashCardTemplate')),
  FullScreenScrollTemplate: template(() => import('@/features/content/templates/fullScreen/FullScreenScrollTemplate')),
  MadLibTemplate: template(() => import('@/features/learning/templates/madLib/MadLibTemplate'), GAME),
  SimpleQuizzTemplate: template(() => import('@/features/learning/templates/quiz/SimpleQuizzTemplate'), GAME),
  SliderFullScreenTemplate: template(() => import('@/features/content/templates/fullScreen/SliderFullScreenTemplate'), {
    screens: countCards,
  }),
  VideoQuizzTemplate: template(() => import('@/features/learning/templates/quiz/VideoQuizzTemplate'), GAME),
};
