/** Benchmark page: 5,000 chat messages in the app's list or in a `FlatList`, for comparison. */
import { registerRootComponent } from 'expo';
import { memo, useEffect, useRef, useState } from 'react';
import { FlatList, type FlatListInstance, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { loadFonts } from '@/common/components/theme/fonts';
import { buildTheme } from '@/common/components/theme/theme';
import { actions } from '@/features/chat/data/conversations';
import type { ChatMessage } from '@/features/chat/data/types';
import { parseRichText } from '@/features/chat/data/richText';
import { MessageInRoom } from '@/features/chat/room/history/MessageInRoom';
import { MessageList } from '@/features/chat/room/history/MessageList';
import { createRowsSelector } from '@/features/chat/room/history/rows';
import type { Target } from '@/features/chat/room/history/useJump';
import * as me from '@/features/people/data/me';
import { splash } from '@/platform/system/splash';
import { rootReducer } from '@/src/app/store/reducer';
import { useSelect } from '@/src/state/storeHooks';

const COUNT = 5000;
const FIRST_MESSAGE_ID = 100_000;
const ROOM = '1';
const WORDS =
  'the night cream is back and a client asked whether it stings on sensitive skin so I showed how little it takes'.split(
    ' ',
  );

const people = ['Alice Martin', 'Theo Trainer', 'Emma Stone', 'Khady Diouf'].map((name, index) => {
  const [firstName, lastName] = name.split(' ');
  return { userId: String(index + 1), profile: { firstName, lastName } };
});

/** Generates a deterministic message for an id. Messages vary in length, replies, mentions, emojis and date. */
function createMessage(id: number): ChatMessage {
  const seed = (id * 7919) % 97;
  const length = 1 + Math.floor((seed / 97) ** 3 * 80);
  const words = Array.from({ length }, (_, place) => WORDS[(id * 31 + place * 7) % WORDS.length]);
  const text = `#${id} ${seed % 11 === 0 ? '@Theo Trainer ' : ''}${words.join(' ')}${seed % 7 === 0 ? ' 😀' : ''}`;
  const sortDate = Date.UTC(2026, 0, 1) + (id - FIRST_MESSAGE_ID) * 1_700_000;
  const user = people[seed % people.length]!;
  return {
    messageId: String(id),
    backEndId: `m${id}`,
    conversationId: ROOM,
    type: 'TEXT',
    data: { text, richText: parseRichText(text, people) },
    date: sortDate,
    sortDate,
    received: true,
    user,
    messageParent:
      seed % 13 === 0
        ? { messageId: '1', backEndId: 'm1', data: { text: 'Would you have said the same?' }, user: people[1] }
        : null,
  };
}
const createMessages = (from: number, length: number) =>
  Array.from({ length }, (_, place) => createMessage(from + place));

const store = legacy_createStore(rootReducer);
store.dispatch(me.actions.loadUserIdSuccess('1', '', false));
store.dispatch(
  actions.addConversation({
    conversationId: ROOM,
    type: 'GROUP',
    users: people,
    lastMessagesId: [],
    lastMessageRead: '0',
  }),
);
store.dispatch(actions.addMessages(ROOM, createMessages(FIRST_MESSAGE_ID, COUNT), { from: 'newest', isSettled: true }));

let [oldest, newest] = [FIRST_MESSAGE_ID, FIRST_MESSAGE_ID + COUNT - 1];
let texts = createMessages(FIRST_MESSAGE_ID, COUNT).reverse();
type List = 'app' | 'native' | 'plain' | undefined;
let show: (list: List) => void;
let rerender = () => {};
let jump: (messageId: string) => void = () => {};

const Row = memo(({ message }: { message: ChatMessage }) => {
  const isOwn = message.user === people[0];
  return (
    <View style={[styles.row, isOwn && styles.ownRow]}>
      <Text style={styles.name}>{message.user!.profile!.firstName}</Text>
      <Text style={[styles.text, isOwn && styles.ownText]}>{message.data.text}</Text>
    </View>
  );
});

const renderPlain = ({ item }: { item: ChatMessage }) => <Row message={item} />;
const renderFull = ({ item, index }: { item: ChatMessage; index: number }) => (
  <MessageInRoom
    row={{
      messageId: item.messageId,
      key: item.messageId,
      olderId: texts[index + 1]?.messageId ?? -1,
      isNewest: index === 0,
    }}
    isHighlighted={false}
  />
);

/** The list to compare with: a `FlatList` that is set up for chat as its docs advise. */
function NativeRoom({ isPlain = false }) {
  const list = useRef<FlatListInstance>(null);
  const [data, setData] = useState(texts);
  useEffect(() => {
    rerender = () => setData(texts);
    jump = (messageId) =>
      list.current!.scrollToIndex({
        index: texts.findIndex((message) => message.messageId === messageId),
        viewPosition: 0.7,
        animated: false,
      });
  }, []);
  return (
    <FlatList
      ref={list}
      inverted
      data={data}
      keyExtractor={({ messageId }) => messageId}
      renderItem={isPlain ? renderPlain : renderFull}
      maintainVisibleContentPosition={{ minIndexForVisible: 1 }}
      onScrollToIndexFailed={({ averageItemLength, index }) => {
        list.current!.scrollToOffset({ offset: averageItemLength * index, animated: false });
        setTimeout(() => list.current?.scrollToIndex({ index, viewPosition: 0.7, animated: false }), 100);
      }}
    />
  );
}

const ignore = () => {};

function AppRoom() {
  const [selectRows] = useState(createRowsSelector);
  const rows = useSelect(selectRows, ROOM);
  const [target, setTarget] = useState<Target>();
  useEffect(() => {
    rerender = ignore;
    jump = (messageId) => setTarget({ messageId });
  }, []);
  return <MessageList conversationId={ROOM} rows={rows} target={target} onReady={ignore} />;
}

function Page() {
  const [list, setList] = useState<List>();
  useEffect(() => {
    show = setList;
    Object.assign(window, {
      room: {
        show: (name: List) => show(name),
        jump: (id: number) => jump(String(id)),
        range: () => [oldest, newest],
        addOlder(length: number) {
          const page = createMessages(oldest - length, length);
          store.dispatch(actions.addMessages(ROOM, page, { from: 'older', anchorId: String(oldest), isEnd: false }));
          texts = [...texts, ...page.toReversed()];
          oldest -= length;
          rerender();
        },
        addNewer() {
          newest += 1;
          store.dispatch(actions.addIncomingMessage(createMessage(newest)));
          texts = [createMessage(newest), ...texts];
          rerender();
        },
      },
    });
  }, []);
  return (
    <View style={styles.page}>
      {list === 'app' && <AppRoom />}
      {list === 'native' && <NativeRoom />}
      {list === 'plain' && <NativeRoom isPlain />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  row: { alignItems: 'flex-start', paddingTop: 12, paddingHorizontal: 12 },
  ownRow: { alignItems: 'flex-end' },
  name: { fontSize: 14 },
  text: { maxWidth: '80%', padding: 12, borderRadius: 10, fontSize: 16, backgroundColor: '#eee' },
  ownText: { backgroundColor: '#D94E63', color: 'white' },
});

buildTheme();
void loadFonts().then(() => {
  splash.hide();
  registerRootComponent(() => (
    <SafeAreaProvider>
      <Provider store={store}>
        <Page />
      </Provider>
    </SafeAreaProvider>
  ));
});
