import { template, type TemplateRegistry } from '@/common/components/templates';

/** Renders chat messages about a document or a quiz battle, e.g. `message_doc_lesson` for a lesson. */
export const conversation: TemplateRegistry[string] = {
  message_doc_lesson: template(() => import('@/features/feed/messages/LessonMessageTemplate')),
  message_doc_insight: template(() => import('@/features/feed/messages/InsightMessageTemplate')),
  message_doc_answer: template(() => import('@/features/ask/templates/AnswerMessageTemplate')),
  message_doc_question: template(() => import('@/features/ask/templates/QuestionMessageTemplate')),
  message_doc_card: template(() => import('@/features/feed/messages/CardMessageTemplate')),
  message_battleinstance_battlequiz: template(() => import('@/features/battles/templates/BattleQuizTemplate')),
  message_doc_battle: template(() => import('@/features/battles/templates/BattleMessageTemplate')),
  message_doc_poll: template(() => import('@/features/battles/templates/PollMessageTemplate')),
};
