import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { createRouter } from '@/src/services/navigation/router';
import { chat } from './navigation';

const config = (isOff = false) => ({ blackList: { chat: isOff } }) as AppNavigationConfig;

function follow(path: string | undefined) {
  const router = createRouter();
  chat.registerDeeplink?.(router, config());
  return path && router.execute(path)?.payload;
}

test.each([
  [{ conversationId: 42 }, '42'],
  [{ conversationId: 'a/b?c' }, 'a/b?c'],
])(
  'a push notification opens its conversation on top of the conversation list: payload %o',
  (additionalData, conversationId) => {
    const path = chat.notificationRedirect?.(config()).newConversationMessage?.({ additionalData });
    expect(follow(path)).toEqual({
      list: [
        { type: 'NAVIGATE', payload: { name: 'chat' } },
        { type: 'NAVIGATE', payload: { name: 'conversationRoom', params: { conversationId } } },
      ],
    });
  },
);

test('a push notification without a conversation id is ignored, and a disabled chat registers no routes', () => {
  expect(chat.notificationRedirect?.(config()).newConversationMessage?.({ additionalData: {} })).toBeUndefined();
  expect([
    chat.appTabs?.(config(true)),
    chat.appStack?.(config(true)),
    chat.notificationRedirect?.(config(true)),
  ]).toEqual([{}, {}, {}]);
});
