import { template, type TemplateRegistry } from '@/common/components/templates';

/** A card that has nothing to show is left out. */
const has = (field: string) => ({
  checkData(data: unknown) {
    const value = (data as Readonly<Record<string, unknown>> | null | undefined)?.[field];
    return Array.isArray(value) ? value.length > 0 : Boolean(value) && typeof value === 'object';
  },
});

const FeedQuizzTemplate = template(() => import('@/features/feed/templates/FeedQuizzTemplate'), has('answers'));
const PeanutTemplate = template(() => import('@/features/feed/templates/PeanutTemplate'), has('cards'));
const InstagramTemplate = template(() => import('@/features/feed/templates/InstagramTemplate'), has('content'));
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
  InstagramTemplate,
  PlaceholderCardTemplate: template(() => import('@/features/feed/templates/PlaceholderCardTemplate')),
};

/** Cards that also show alone, outside the feed. */
export const cardTemplates: TemplateRegistry[string] = { FeedQuizzTemplate, PeanutTemplate, InstagramTemplate };
