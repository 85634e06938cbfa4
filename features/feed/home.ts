/** Import the home screen and its cards only from here, so that the web build loads them as one chunk. */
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
