import { template, type TemplateRegistry } from '@/common/components/templates';
import { cardTemplates } from '@/features/feed/cardTemplates';

const BookmarkLearningTemplate = template(() => import('@/features/achievements/templates/BookmarkLearningTemplate'));
const BookmarkQuestionTemplate = template(() => import('@/features/achievements/templates/BookmarkQuestionTemplate'));

/** The bookmark list's row templates, by document type, and the card templates that a bookmarked card opens. */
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
