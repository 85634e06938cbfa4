import { template, type TemplateRegistry } from '@/common/components/templates';

const MessageSuggestionQuestion = template(() => import('@/features/ask/templates/MessageSuggestionQuestion'));

/** Renders the chatbot's suggestions for a question, e.g. existing answers or experts. */
export const ask: TemplateRegistry[string] = {
  answerProposal: MessageSuggestionQuestion,
  experts: template(() => import('@/features/ask/templates/MessageSuggestionExpert')),
  pendingQuestionsProposal: MessageSuggestionQuestion,
  thumbs: template(() => import('@/features/ask/templates/MessageSuggestionThumbs')),
  unsent: template(() => import('@/features/ask/templates/MessageSuggestionUnsent')),
};
