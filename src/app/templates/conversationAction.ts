import { template, type TemplateRegistry } from '@/common/components/templates';

/** Templates that prompt the user to act in a chat conversation about a question asked to experts. */
export const conversationAction: TemplateRegistry[string] = {
  doc_answer: template(() => import('@/features/ask/templates/AnswerActionTemplate')),
  doc_question: template(() => import('@/features/ask/templates/QuestionActionTemplate')),
};
