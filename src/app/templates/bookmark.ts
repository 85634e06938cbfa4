import { template, type TemplateRegistry } from '@/common/components/templates';
import { cardTemplates } from '@/features/feed/cardTemplates';

const BookmarkLearningTemplate = template(() => import('@/features/achievements/templates/BookmarkLearningTemplate'));
const BookmarkQuestionTemplate = template(() => import('@/features/achievements/templates/BookmarkQuestionTemplate'));

/** The rows of the bookmark list, by document type, and the cards that open when a row is pressed (`cardTemplates`). */
export const bookmark: TemplateRegistry[string] = {
  ...cardTemplates,
  BookmarkHeader: template(() => import('@/features/achievements/templates/BookmarkHeader')),
  answer: BookmarkQuestionTemplate,
  battle: BookmarkLearningTemplate,
  card: template(() => import('@/features/achievements/templates/BookmarkCardTemplate')),
  insight: BookmarkLearningTemplate,
  lesson: BookmarkLearningTemplate,
  pdf: BookmarkLearningTemplate,
  poll: BookmarkLearningTemplate,
  question: BookmarkQuestionTemplate,
};
