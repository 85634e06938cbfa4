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
])('a push about %o opens that conversation above the list', (additionalData, conversationId) => {
  const path = chat.notificationRedirect?.(config()).newConversationMessage?.({ additionalData });
  expect(follow(path)).toEqual({
    list: [
      { type: 'NAVIGATE', payload: { name: 'chat' } },
      { type: 'NAVIGATE', payload: { name: 'conversationRoom', params: { conversationId } } },
    ],
  });
});

test('a push that names no conversation leads nowhere, and without the messenger there is no way into it', () => {
  expect(chat.notificationRedirect?.(config()).newConversationMessage?.({ additionalData: {} })).toBeUndefined();
  expect([
    chat.appTabs?.(config(true)),
    chat.appStack?.(config(true)),
    chat.notificationRedirect?.(config(true)),
  ]).toEqual([{}, {}, {}]);
});
