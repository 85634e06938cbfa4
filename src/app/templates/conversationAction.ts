import { template, type TemplateRegistry } from '@/common/components/templates';

/** What a conversation waits for the user to do, by its notion and its type. */
export const conversationAction: TemplateRegistry[string] = {
  doc_answer: template(() => import('@/features/ask/templates/AnswerActionTemplate')),
  doc_question: template(() => import('@/features/ask/templates/QuestionActionTemplate')),
};
