import { template, type TemplateRegistry } from '@/common/components/templates';

const FeedQuizzTemplate = template(() => import('@/features/feed/templates/FeedQuizzTemplate'));
const PeanutTemplate = template(() => import('@/features/feed/templates/PeanutTemplate'));
const QuestionCard = template(() => import('@/features/feed/templates/QuestionCard'));

/** The home feed: a card for each kind of document, and what documents of type "card" name. */
export const homeFlow: TemplateRegistry[string] = {
  LessonCard: template(() => import('@/features/feed/templates/LessonCard')),
  InsightCard: template(() => import('@/features/feed/templates/InsightCard')),
  BattleCard: template(() => import('@/features/feed/templates/BattleCard')),
  PollCard: template(() => import('@/features/feed/templates/PollCard')),
  QuestionCard,
  AnswerCard: QuestionCard,
  FeedQuizzTemplate,
  PeanutTemplate,
  InstagramTemplate: template(() => import('@/features/feed/templates/InstagramTemplate')),
  PlaceholderCardTemplate: template(() => import('@/features/feed/templates/PlaceholderCardTemplate')),
};

/** Cards that also show alone, outside the feed. */
export const cardTemplates: TemplateRegistry[string] = { FeedQuizzTemplate, PeanutTemplate };
