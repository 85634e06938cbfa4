import { template, type TemplateRegistry } from '@/common/components/templates';

/** The rows of a conversation's task list: a question to answer, or an answer to read. */
export const conversationAction: TemplateRegistry[string] = {
  doc_answer: template(() => import('@/features/ask/templates/AnswerActionTemplate')),
  doc_question: template(() => import('@/features/ask/templates/QuestionActionTemplate')),
};
