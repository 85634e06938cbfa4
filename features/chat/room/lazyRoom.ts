import { lazily } from '@/common/components/page/lazily';

/** The conversation room; its code comes with the first look at one, or ahead. */
export const ConversationRoomScreen = lazily(() => import('./ConversationRoomScreen'));
