import { template, type TemplateRegistry } from '@/common/components/templates';
import { countCards } from '@/features/content/templates/fullScreen/cardData';

/** The page templates of insights. Lessons use them too, see `learning.ts`. */
export const insight: TemplateRegistry[string] = {
  ArticleTemplate: template(() => import('@/features/content/templates/article/ArticleTemplate')),
  DragAndDropTemplate: template(() => import('@/features/learning/templates/dragAndDrop/DragAndDropTemplate')),
  FlashCardTemplate: template(() => import('@/features/learning/templates/flashCards/FlashCardTemplate')),
  FullScreenScrollTemplate: template(() => import('@/features/content/templates/fullScreen/FullScreenScrollTemplate')),
  MadLibTemplate: template(() => import('@/features/learning/templates/madLib/MadLibTemplate')),
  SimpleQuizzTemplate: template(() => import('@/features/learning/templates/quiz/SimpleQuizzTemplate')),
  SliderFullScreenTemplate: template(() => import('@/features/content/templates/fullScreen/SliderFullScreenTemplate'), {
    screens: countCards,
  }),
  VideoQuizzTemplate: template(() => import('@/features/learning/templates/quiz/VideoQuizzTemplate')),
};
