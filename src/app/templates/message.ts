import { template, type TemplateRegistry } from '@/common/components/templates';
import type { ConversationItemProps } from '@/features/chat/messages/ConversationItemConnected';

/** Exposes the chat's message row as a template, for conversations outside the chat feature. */
export const message: TemplateRegistry[string] = {
  ConversationItemConnected: template<ConversationItemProps>(() =>
    import('@/features/chat/messages/ConversationItemConnected').then(({ ConversationItemConnected }) => ({
      default: ConversationItemConnected,
    })),
  ),
};
