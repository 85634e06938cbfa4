/**
 * The home page and all of its cards. They are imported from here only, also where a card shows elsewhere: the browser
 * then fetches them as one file, and not as a dozen small ones.
 */
export { default as FlowScreen } from './FlowScreen';
export { default as BattleCard } from './templates/BattleCard';
export { default as FeedQuizzTemplate } from './templates/FeedQuizzTemplate';
export { default as InsightCard } from './templates/InsightCard';
export { default as InstagramTemplate } from './templates/InstagramTemplate';
export { default as LessonCard } from './templates/LessonCard';
export { default as PeanutTemplate } from './templates/PeanutTemplate';
export { default as PollCard } from './templates/PollCard';
export { default as PlaceholderCardTemplate } from './templates/PlaceholderCardTemplate';
export { default as QuestionCard } from './templates/QuestionCard';
