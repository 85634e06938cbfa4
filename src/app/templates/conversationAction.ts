import { template, type TemplateRegistry } from '@/common/components/templates';

/** Templates that prompt the user to act on a conversation's question or answer, keyed `<notion>_<type>`. */
export const conversationAction: TemplateRegistry[string] = {
  doc_answer: template(() => import('@/features/ask/templates/AnswerActionTemplate')),
  doc_question: template(() => import('@/features/ask/templates/QuestionActionTemplate')),
};
