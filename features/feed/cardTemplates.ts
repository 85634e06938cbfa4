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

/** The components for feed entries, e.g. `LessonCard` for lessons. Documents of the type "card" name their template. */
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
  // Fails the type check if a card of `home.ts` is missing here.
} satisfies Record<Card, unknown> & TemplateRegistry[string];

/** The card templates that can also be shown outside the feed. */
export const cardTemplates: TemplateRegistry[string] = { FeedQuizzTemplate, PeanutTemplate, InstagramTemplate };

/** The card templates for previews of unpublished cards. Only administrators see these previews. */
export const draft: TemplateRegistry[string] = { FeedQuizzTemplate, PeanutTemplate };

/** Loads the home screen together with its card templates, so that cards have their full height on first render. */
export const HomeScreen = lazily(async () => {
  const { FlowScreen } = await import('./home');
  await Promise.all(Object.values(homeFlow).map(({ preload }) => preload?.()));
  return { default: FlowScreen };
});
