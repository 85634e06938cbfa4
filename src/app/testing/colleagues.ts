/** Test helpers for two signed-in users and the conversation that they share. */
import type { RunningBackend } from '@/backend/testing';
import * as conversation from '@/features/chat/data/conversation';
import { selectors } from '@/features/chat/data/conversations';
import type { ReplyTarget } from '@/features/chat/data/types';
import { shareApp } from './shareApp';
import type { RunningApp } from './startApp';

export const SHARED = '1';

export function shareColleagues(backend: RunningBackend) {
  const alice = shareApp(backend);
  const theo = shareApp(backend, 'trainer@example.com');
  beforeAll(async () => {
    for (const app of [alice, theo]) await app.until(() => app.read(selectors.conversationById, SHARED));
  });
  return { alice, theo };
}

export function open(app: RunningApp, conversationId = SHARED) {
  app.dispatch(conversation.actions.setConversationId(conversationId));
  app.dispatch(conversation.actions.requestFetchConversation(0));
}
export const say = (app: RunningApp, text: string, replyTo?: ReplyTarget) =>
  app.dispatch(conversation.actions.postSendMessage(SHARED, { text }, replyTo));

/** The ids of the messages that the app shows in a conversation, newest first. */
export const shown = (app: RunningApp, count?: number, conversationId = SHARED) =>
  app.read(selectors.conversationMessagesIds, conversationId).slice(0, count);
export const texts = (app: RunningApp, count: number, conversationId = SHARED) =>
  shown(app, count, conversationId).map((id) => app.read(selectors.messageById, id)!.data.text);
export const newest = (app: RunningApp) => app.read(selectors.newestMessage, SHARED);
export const find = (app: RunningApp, text: string) =>
  shown(app)
    .map((id) => app.read(selectors.messageById, id)!)
    .find(({ data }) => data.text === text);

/** The ids of the newest messages in the test users' shared conversation, fetched directly from the back end. */
export async function written(app: RunningApp, count: number): Promise<string[]> {
  const answer = await app.ask<{ me: { conversations: { messages: { messageId: string }[] }[] } }>(
    `{ me { conversations(conversationId: "${SHARED}") { messages(limit: ${count}) { messageId } } } }`,
  );
  return answer.me.conversations[0]!.messages.map(({ messageId }) => messageId);
}
