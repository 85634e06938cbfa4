import { type ComponentProps, useEffect, useState } from 'react';
import { View } from 'react-native';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import { useAppDispatch } from '@/src/state/storeHooks';
import type { ChatMessage, ChatUser } from '../data/types';
import { parseRichText } from '../data/richText';
import { ConversationItemConnected } from './ConversationItemConnected';
import { useSelection } from './selection';

const person = (userId: string, firstName: string, lastName: string): ChatUser => ({
  userId,
  profile: { firstName, lastName },
});
const ME = person('1', 'Alice', 'Martin');
const THEO = person('2', 'Theo', 'Trainer');
const EMMA = person('3', 'Emma', 'Stone-Featherstonehaugh of Lower Bavaria');

type Said = Partial<ChatMessage> & { minutesAgo?: number };
const MINUTE = 60_000;

/** Builds the messages of a sample conversation, oldest first. */
function write(...said: readonly Said[]): readonly ChatMessage[] {
  return said.map(({ minutesAgo = 5, data = {}, user = THEO, ...rest }, index) => {
    const sortDate = Date.now() - minutesAgo * MINUTE + index;
    const richText = data.text ? parseRichText(data.text, [ME, THEO, EMMA]) : undefined;
    const messageId = String(index + 1);
    return {
      messageId,
      backEndId: `m${messageId}`,
      conversationId: '1',
      type: 'TEXT',
      received: true,
      date: sortDate,
      sortDate,
      user,
      data: { ...data, richText },
      ...rest,
    };
  });
}
const text = (words: string, more: Said = {}): Said => ({ data: { text: words }, ...more });
const attachement = (type: 'image' | 'file' | 'audio' | 'video' | 'sticker', name: string, more: Said = {}): Said => ({
  type: 'ATTACHMENT',
  data: {
    attachement: {
      type,
      payload: {
        url: `${AppConstants.IMAGE_OPTI_USE_FOR}${name}`,
        name,
        size: '2480112',
        dimensions: { width: 900, height: 1200 },
      },
    },
  },
  ...more,
});

const gallery = (count: number, more: Said = {}): Said => ({
  type: 'ATTACHMENT',
  data: {
    type: 'image',
    attachements: Array.from({ length: count }, (_, index) => ({
      payload: { url: `${AppConstants.IMAGE_OPTI_USE_FOR}window ${index}.svg` },
    })),
  },
  ...more,
});

type Props = Partial<ComponentProps<typeof ConversationItemConnected>> & { messages: readonly ChatMessage[] };

function Room({ messages, ...rest }: Props) {
  const dispatch = useAppDispatch();
  const { entries, isEditing, handleSelect } = useSelection();
  const [lookup] = useState(() => ({
    messageById: (_: unknown, id: unknown) => messages.find(({ messageId }) => messageId === String(id)),
  }));
  useEffect(() => {
    dispatch(me.actions.loadUserIdSuccess('1', '', false));
    dispatch(users.actions.addUsers([ME, THEO, EMMA]));
  }, [dispatch]);
  return (
    <View style={{ marginHorizontal: -20 }}>
      <SwipeArea toRight>
        {messages.map(({ messageId }, index) => (
          <ConversationItemConnected
            key={messageId}
            messageId={messageId}
            lastMessageId={messages[index - 1]?.messageId ?? -1}
            latestMessageId={messages.at(-1)!.messageId}
            messageSelector={lookup}
            allowReply
            handleSelect={handleSelect}
            selectionMode={entries.length > 0}
            isMultiSelection={entries.length > 0 && !isEditing}
            isSelected={entries.some(({ id }) => id === messageId)}
            onUserPress={() => {}}
            {...rest}
          />
        ))}
      </SwipeArea>
    </View>
  );
}

const LONG =
  'A client told me that the night cream stings a little on her cheeks. She has rosacea and had a peel last week. ';

const talk = write(
  text('Good morning everyone ☀️', { minutesAgo: 1500 }),
  text('Morning!', { minutesAgo: 60, user: EMMA }),
  text('Do you still have the night cream?', { minutesAgo: 59, user: EMMA }),
  text('Let me look.', { minutesAgo: 58, user: ME }),
  text('Three left. Shall I keep one for you?', {
    minutesAgo: 57.5,
    user: ME,
    messageParent: { messageId: '3', data: { text: 'Do you still have the night cream?' }, user: EMMA },
  }),
  text('Yes please!', {
    minutesAgo: 10,
    user: EMMA,
    messageParent: { messageId: '5', data: { text: 'Three left. Shall I keep one for you?' }, user: ME },
  }),
  text('Put aside 👍', { minutesAgo: 1, user: ME }),
);

export const states = {
  'A conversation': () => <Room messages={talk} />,
  'Links, mentions and words of every length': () => (
    <Room
      messages={write(
        text('https://example.com/spring-collection'),
        text(
          'See www.example.com/a/very/long/path/that/never/ends/and/goes/on?with=parameters&and=more, or ask @Alice Martin.',
        ),
        text('@Theo Trainer it is on https://example.com.', { user: ME }),
        text('Donaudampfschifffahrtselektrizitätenhauptbetriebswerkbauunterbeamtengesellschaft'),
        text('صباح الخير، هل وصل الطلب؟'),
        text('שלום לכולם 💛', { user: ME }),
        text('😅'),
        text('👩‍👩‍👧‍👦🎉', { user: ME }),
        text(LONG.repeat(3), { user: ME }),
      )}
    />
  ),
  'Edited, forwarded, on its way, not sent': () => (
    <Room
      messages={write(
        text('I meant Saturday.', { isUpdated: true }),
        text('The shop opens at nine.', { messageParentId: -1 }),
        text('Saturday, then.', { user: ME, isUpdated: true }),
        text('Forwarded by me', { user: ME, messageParentId: '-1' }),
        text('Are you there?', { user: ME, resend: true, received: false }),
        text('Hello?', { user: ME, isSending: true, received: false }),
      )}
    />
  ),
  'Films, galleries, stickers and tags': () => (
    <Room
      messages={write(
        gallery(3),
        gallery(5, { user: ME }),
        gallery(8),
        gallery(2, { user: ME, isSending: true, received: false }),
        attachement('sticker', 'window.svg'),
        attachement('sticker', 'window.svg', { user: ME, messageParentId: -1 }),
        {
          type: 'ATTACHMENT',
          user: ME,
          data: { attachement: { type: 'tags', tags: [{ title: 'Skin care' }, { title: 'Paris' }, null] } as never },
        },
      )}
    />
  ),
  'Pictures with words, forwarded, and as an answer': () => {
    const parent = { messageId: '1', data: { text: 'What does the window look like?' }, user: THEO };
    const withWords = attachement('image', 'window.svg');
    return (
      <Room
        messages={write(
          { ...withWords, data: { ...withWords.data, text: 'The window as it was this morning' } },
          attachement('image', 'window.svg', { user: ME, messageParentId: -1 }),
          attachement('image', 'window.svg', { messageParentId: '1', messageParent: parent }),
          gallery(4, { user: ME, messageParentId: -1 }),
          attachement('sticker', 'window.svg', { user: ME, messageParentId: '1', messageParent: parent }),
          attachement('file', 'Spring training.pdf', { messageParentId: -1 }),
          attachement('audio', 'note.wav', { user: ME, messageParentId: -1 }),
        )}
      />
    );
  },
  'Pictures, files and what is still to come': () => (
    <Room
      messages={write(
        attachement('image', 'window.svg'),
        attachement('image', 'slow.svg', { user: ME }),
        attachement('file', 'Spring training.pdf'),
        attachement('audio', 'note.wav', { user: ME }),
        { type: 'ATTACHMENT', data: { type: 'image', attachements: [{ url: '/1.svg' }, { url: '/2.svg' }] } },
        { reference: { refId: '1', type: 'lesson', title: 'Sun filters' } },
        text('Look!', {
          messageParent: { messageId: '1', data: attachement('image', 'window.svg').data!, user: THEO },
        }),
      )}
    />
  ),
  'Lines of the system': () => (
    <Room
      messages={write(
        { type: 'NOTIFICATION', data: { text: 'message_add_users', isLocalized: true, userIds: ['1', '3', '2', '4'] } },
        { type: 'NOTIFICATION', data: { text: 'message_add_users', isLocalized: true, userIds: [3] } },
        { type: 'NOTIFICATION', data: { text: 'message_add_users', isLocalized: true, userIds: [3, 1] } },
        { type: 'NOTIFICATION', data: { text: 'message_remove_users', isLocalized: true } },
        text('Welcome!'),
      )}
    />
  ),
  'What a search has found': () => (
    <Room
      messages={write(text('The night cream, and only the night cream.'), text('Night?', { user: ME }))}
      isSearching
      search="night"
    />
  ),
  'Several marked': () => <Room messages={talk.slice(0, 4)} selectionMode isMultiSelection />,
};
