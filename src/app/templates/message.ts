import { template, type TemplateRegistry } from '@/common/components/templates';
import type { ConversationItemProps } from '@/features/chat/messages/ConversationItemConnected';

/** The messenger's rows, for other conversations that look like those to colleagues. */
export const message: TemplateRegistry[string] = {
  ConversationItemConnected: template<ConversationItemProps>(() =>
    import('@/features/chat/messages/ConversationItemConnected').then(({ ConversationItemConnected }) => ({
      default: ConversationItemConnected,
    })),
  ),
};
