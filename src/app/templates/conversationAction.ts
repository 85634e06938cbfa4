import { template, type TemplateRegistry } from '@/common/components/templates';

/** Templates for the action that a conversation asks of the user, keyed `<notion>_<type>`. */
export const conversationAction: TemplateRegistry[string] = {
  doc_answer: template(() => import('@/features/ask/templates/AnswerActionTemplate')),
  doc_question: template(() => import('@/features/ask/templates/QuestionActionTemplate')),
};
