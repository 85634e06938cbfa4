import { template, type TemplateRegistry } from '@/common/components/templates';

const MessageSuggestionQuestion = template(() => import('@/features/ask/templates/MessageSuggestionQuestion'));

/**
 * Templates for the suggestions (existing answers, experts, …) that the chatbot makes when the user asks a question.
 */
export const ask: TemplateRegistry[string] = {
  answerProposal: MessageSuggestionQuestion,
  experts: template(() => import('@/features/ask/templates/MessageSuggestionExpert')),
  pendingQuestionsProposal: MessageSuggestionQuestion,
  thumbs: template(() => import('@/features/ask/templates/MessageSuggestionThumbs')),
  unsent: template(() => import('@/features/ask/templates/MessageSuggestionUnsent')),
};
