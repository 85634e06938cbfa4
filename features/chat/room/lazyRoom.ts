import { lazily } from '@/common/components/page/lazily';

/** The room screen, loaded on first use or when preloaded. */
export const ConversationRoomScreen = lazily(() => import('./ConversationRoomScreen'));
