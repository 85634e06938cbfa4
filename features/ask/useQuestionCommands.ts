import type { Thumb } from '@/features/content/data/types';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch } from '@/src/state/storeHooks';
import { actions, type QuestionMessageId } from './data/ci';

/** The expert's transfer and reject actions for an unanswered question. */
export function useQuestionCommands(
  { docId: questionId, author }: Pick<Thumb, 'docId' | 'author'>,
  conversationId: string | undefined,
  messageId: QuestionMessageId,
) {
  const dispatch = useAppDispatch();
  const { deepNavigate } = useRouter();
  const picker = {
    questionId,
    conversationId,
    messageId,
    limit: 1,
    withOutUsers: author ? [author.userId] : [],
    onlyExperts: true,
  };
  return {
    transfer: NavigationService.hasRoute('transferQuestion')
      ? () => deepNavigate('transferQuestion', picker)
      : undefined,
    reject: () => dispatch(actions.rejectQuestion(questionId, '', conversationId, messageId)),
  };
}
