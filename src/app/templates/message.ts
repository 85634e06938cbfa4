import { template, type TemplateRegistry } from '@/common/components/templates';
import type { ConversationItemProps } from '@/features/chat/messages/ConversationItemConnected';

/** Lets other features show a chat message without importing the chat's code. */
export const message: TemplateRegistry[string] = {
  ConversationItemConnected: template<ConversationItemProps>(() =>
    import('@/features/chat/messages/ConversationItemConnected').then(({ ConversationItemConnected }) => ({
      default: ConversationItemConnected,
    })),
  ),
};
