import type { ComponentType } from 'react';
import { lazily } from '@/common/components/page/lazily';
import { template, type TemplateRegistry } from '@/common/components/templates';

type Card = Exclude<keyof typeof import('./home'), 'FlowScreen'>;

const card = (name: Card) => template(async () => ({ default: (await import('./home'))[name] as ComponentType }));

const FeedQuizzTemplate = card('FeedQuizzTemplate');
const PeanutTemplate = card('PeanutTemplate');
const InstagramTemplate = card('InstagramTemplate');
const QuestionCard = card('QuestionCard');
const PlaceholderCardTemplate = card('PlaceholderCardTemplate');

/** The home feed: a card for each kind of document, and what documents of type "card" name. */
export const homeFlow: TemplateRegistry[string] = {
  LessonCard: card('LessonCard'),
  InsightCard: card('InsightCard'),
  BattleCard: card('BattleCard'),
  PollCard: card('PollCard'),
  QuestionCard,
  AnswerCard: QuestionCard,
  FeedQuizzTemplate,
  PeanutTemplate,
  InstagramTemplate,
  PlaceholderCardTemplate,
  PlaceholderMiniCardTemplate: PlaceholderCardTemplate,
};

/** Cards that also show alone, outside the feed. */
export const cardTemplates: TemplateRegistry[string] = { FeedQuizzTemplate, PeanutTemplate, InstagramTemplate };

/** Cards that are previewed before they are published. */
export const draft: TemplateRegistry[string] = { FeedQuizzTemplate, PeanutTemplate };

/** The home page is there together with its cards, so that they stand in their full height at once. */
export const HomeScreen = lazily(async () => {
  const { FlowScreen } = await import('./home');
  await Promise.all(Object.values(homeFlow).map(({ preload }) => preload?.()));
  return { default: FlowScreen };
});
