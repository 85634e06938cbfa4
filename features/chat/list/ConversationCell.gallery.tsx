import { useEffect } from 'react';
import { View } from 'react-native';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import * as users from '@/features/people/data/users';
import { now } from '@/src/core/dates';
import { useAppDispatch } from '@/src/state/storeHooks';
import { actions } from '../data/conversations';
import type { ChatConversation, ChatMessage } from '../data/types';
import { ConversationCell } from './ConversationCell';

const people = ['Theo Trainer', 'Emma Stone-Featherstonehaugh', 'Noé Petit', 'Awa Diop'].map((name, index) => {
  const [firstName, lastName] = name.split(' ');
  return { userId: `cell${index}`, profile: { firstName, lastName } };
});

const said = (text: string, rest: Partial<ChatMessage> = {}) =>
  ({ data: { text }, date: now() - 3_600_000, user: people[0], read: true, ...rest }) as ChatMessage;

/** Renders a row for each conversation, using its key as the conversation id. */
function Rows({ conversations }: { conversations: Readonly<Record<string, Partial<ChatConversation>>> }) {
  const dispatch = useAppDispatch();
  const { setSwipeable } = useOneOpenRow();
  useEffect(() => {
    dispatch(users.actions.addUsers(people));
    for (const [conversationId, conversation] of Object.entries(conversations)) {
      dispatch(actions.addConversation({ conversationId, type: 'MONO', users: [people[0]!], ...conversation }));
    }
  }, [dispatch, conversations]);
  return (
    <View style={{ marginHorizontal: -20 }}>
      <SwipeArea>
        {Object.keys(conversations).map((conversationId) => (
          <ConversationCell
            key={conversationId}
            conversationId={conversationId}
            setSwipeable={setSwipeable}
            onPress={() => {}}
          />
        ))}
      </SwipeArea>
    </View>
  );
}

const unread = {
  lastMessagesId: ['3', '2', '1'],
  lastMessageRead: '1',
  lastMessage: said('Are you there?', { read: false }),
};
const everyday = {
  read: { lastMessage: said('See you tomorrow!') },
  unread,
  'muted and unread': { ...unread, meMute: true },
  pinned: { mePriority: 1, lastMessage: said('The list of the week') },
  'more than was counted': { ...unread, lastMessageRead: '0.5' },
  'not sent': { lastMessage: said('On my way', { resend: true }) },
  'a picture': { lastMessage: said('', { data: { attachement: { type: 'image' } } }) },
};
const long = {
  'many people': { type: 'GROUP', users: people, lastMessage: said('Welcome, everybody!') },
  'long words': {
    type: 'GROUP',
    users: people,
    title: 'Donaudampfschifffahrtsgesellschaftskapitän',
    description: 'Rechtsschutzversicherungsgesellschaften and what else there is to say',
    lastMessage: said(`https://example.com/${'never-ending/'.repeat(20)}`),
    meMute: true,
    mePriority: 2,
  },
  'nobody left': { type: 'GROUP', users: [] },
} as const;

export const states = {
  'Everyday conversations': () => <Rows conversations={everyday} />,
  'Long names, and none': () => <Rows conversations={long} />,
  'The assistant': () => <Rows conversations={{ assistant: { type: 'ASK', lastMessage: said('') } }} />,
  'Put away': () => <Rows conversations={{ archived: { meStatus: 'ARCHIVED', lastMessage: said('Long ago') } }} />,
};
