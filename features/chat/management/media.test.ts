import { shareBackend } from '@/backend/testing';
import { open, shown } from '@/src/app/testing/colleagues';
import { shareApp } from '@/src/app/testing/shareApp';
import { actions, createAttachementIdsSelector, selectors } from '../data/conversations';

/** The id of a conversation with 20,000 messages. */
const LONG = '8';

const backend = shareBackend();
const alice = shareApp(backend);

beforeAll(async () => {
  await alice.until(() => alice.read(selectors.conversationById, LONG));
});

test('a conversation’s media list loads newest first and without gaps, even after the user jumped to an old message', async () => {
  const selectIds = createAttachementIdsSelector();
  const messageIds = () => [...new Set(alice.read(selectIds, LONG).map((id) => id.replace(/_index.*/, '')))];
  const ask = async (page: string) => {
    const answer = await alice.ask<{ me: { conversations: { messages: { messageId: string }[] }[] } }>(
      `{ me { conversations(conversationId: "${LONG}") { messages(type: ATTACHMENT, ${page}) { messageId } } } }`,
    );
    return answer.me.conversations[0]!.messages.map(({ messageId }) => messageId);
  };
  const written = await ask('limit: 100');

  open(alice, LONG);
  await alice.until(() => shown(alice, 26, LONG).length === 26);
  const [old] = (await ask(`limit: 1, lowerThanMessageId: "${Number(written[0]) - 15_000}"`)) as [string];
  alice.dispatch(actions.requestGoToMessage(old, LONG));
  await alice.until(() => shown(alice, undefined, LONG).includes(old));

  alice.dispatch(actions.fetchAttachementsMessages(LONG));
  for (const count of [30, 60, 90]) {
    await alice.until(() => messageIds().slice(0, count).join() === written.slice(0, count).join());
    alice.dispatch(actions.fetchAttachementsMessages(LONG, messageIds().at(-1)));
  }
});
