import { template, type TemplateRegistry } from '@/common/components/templates';

/** The rows of a chat's to-do list: a question that the user must answer, or a new answer to read. */
export const conversationAction: TemplateRegistry[string] = {
  doc_answer: template(() => import('@/features/ask/templates/AnswerActionTemplate')),
  doc_question: template(() => import('@/features/ask/templates/QuestionActionTemplate')),
};
