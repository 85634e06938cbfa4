import { template, type TemplateRegistry } from '@/common/components/templates';
import type { ConversationItemProps } from '@/features/chat/messages/ConversationItemConnected';

/** The chat's message row, as a template for other conversations that should look like a chat. */
export const message: TemplateRegistry[string] = {
  ConversationItemConnected: template<ConversationItemProps>(() =>
    import('@/features/chat/messages/ConversationItemConnected').then(({ ConversationItemConnected }) => ({
      default: ConversationItemConnected,
    })),
  ),
};
