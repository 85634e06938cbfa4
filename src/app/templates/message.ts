import { template, type TemplateRegistry } from '@/common/components/templates';
import type { MessageRowProps } from '@/features/chat/messages/MessageRow';

/** The messenger's rows, for other conversations that look like those to colleagues. */
export const message: TemplateRegistry[string] = {
  MessageRow: template<MessageRowProps>(() => import('@/features/chat/messages/MessageRow').then(({ MessageRow }) => ({ default: MessageRow }))),
};
