import type { Thumb } from '@/features/content/data/types';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';

/** What an expert can do with a question that waits for them, besides answering it. */
export function useQuestionCommands({ docId, author }: Pick<Thumb, 'docId' | 'author'>, conversationId?: string) {
  const { deepNavigate } = useRouter();
  return {
    transfer: NavigationService.hasRoute('transferQuestion')
      ? () => deepNavigate('transferQuestion', { refId: docId, conversationId, limit: 1, withOutUsers: author ? [author.userId] : [], onlyExperts: true })
      : undefined,
    reject: () => deepNavigate('rejectQuestion', { refId: docId, conversationId }),
  };
}
