import { template, type TemplateRegistry } from '@/common/components/templates';

const BookmarkLearningTemplate = template(() => import('@/features/achievements/templates/BookmarkLearningTemplate'));
const BookmarkQuestionTemplate = template(() => import('@/features/achievements/templates/BookmarkQuestionTemplate'));

/** The rows of the list of bookmarks, by the kind of document. */
export const bookmark: TemplateRegistry[string] = {
  answer: BookmarkQuestionTemplate,
  battle: BookmarkLearningTemplate,
  card: template(() => import('@/features/achievements/templates/BookmarkCardTemplate')),
  insight: BookmarkLearningTemplate,
  lesson: BookmarkLearningTemplate,
  pdf: BookmarkLearningTemplate,
  poll: BookmarkLearningTemplate,
  question: BookmarkQuestionTemplate,
};
