/** Benchmark page: a conversation's profile, e.g. with `?pictures=5000&members=100`. */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
// `react-dom/client` would do as well, but this project has no types for it.
import { createRoot } from 'react-dom/profiling';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { buildTheme } from '@/common/components/theme/theme';
import { actions } from '@/features/chat/data/conversations';
import type { ChatMessage } from '@/features/chat/data/types';
import ConversationProfileScreen from '@/features/chat/management/ConversationProfileScreen';
import * as me from '@/features/people/data/me';
import { rootReducer } from '@/src/app/store/reducer';

const ROOM = '1';
const DOT =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGN4BwAA8ADv8GkuoQAAAABJRU5ErkJggg==';
const asked = new URLSearchParams(location.search);
const [pictures, members] = ['pictures', 'members'].map((name) => Number(asked.get(name))) as [number, number];

const people = Array.from({ length: members }, (_, index) => ({
  userId: String(index + 1),
  shortBio: 'Adviser',
  profile: { firstName: `Ada ${index + 1}`, lastName: 'Moreau' },
}));
const createMessage = (id: number): ChatMessage => ({
  messageId: String(id),
  backEndId: `m${id}`,
  conversationId: ROOM,
  type: 'ATTACHMENT',
  data: { attachement: { type: 'image', payload: { url: DOT, name: `${id}.png` } } },
  date: id * 60_000,
  sortDate: id * 60_000,
  received: true,
  user: people[id % members],
});

const store = legacy_createStore(rootReducer);
store.dispatch(me.actions.loadUserIdSuccess('1', '', false));
store.dispatch(
  actions.addConversation({ conversationId: ROOM, type: 'GROUP', title: 'Windows', users: people, sortDate: 1 }),
);
store.dispatch(
  actions.addMessages(
    ROOM,
    Array.from({ length: pictures }, (_, index) => createMessage(100_000 + index)),
  ),
);
buildTheme();

const { Navigator, Screen } = createStackNavigator();
const frame = () => new Promise(requestAnimationFrame);

const root = createRoot(document.getElementById('root')!);
const renderApp = (isOpen: boolean) =>
  root.render(
    <SafeAreaProvider>
      <Provider store={store}>
        {isOpen && (
          <NavigationContainer>
            <Navigator screenOptions={{ headerShown: false }}>
              <Screen
                name="conversationProfile"
                component={ConversationProfileScreen as never}
                initialParams={{ conversationId: ROOM }}
              />
            </Navigator>
          </NavigationContainer>
        )}
      </Provider>
    </SafeAreaProvider>,
  );

Object.assign(window, {
  /** Opens the screen and returns the milliseconds until its first members are rendered. */
  async openProfile() {
    const start = performance.now();
    renderApp(true);
    while (!document.querySelector('[role=listitem]')?.textContent?.includes('Ada')) await frame();
    return performance.now() - start;
  },
});
document.getElementById('splash')?.remove();
renderApp(false);
