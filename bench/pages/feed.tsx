/** Benchmark page: the whole app. With `?lists`, the feed can switch to a `FlatList`. `?profile` records re-renders. */
import { registerRootComponent } from 'expo';
import { type ComponentType, createElement, Profiler, useEffect, useState } from 'react';
// A special build of react-dom: the regular production build does not call `Profiler` callbacks.
import { createRoot } from 'react-dom/profiling';
import { FlatList, View } from 'react-native';
import * as documents from '@/features/content/data/document';
import * as preview from '@/features/content/data/preview';
import { homeFlow } from '@/features/feed/cardTemplates';
import { actions, selectors } from '@/features/feed/data/homeFlow';
import { FeedItem } from '@/features/feed/FeedItem';
import FlowScreen from '@/features/feed/FlowScreen';
import { flowStyles } from '@/features/feed/FlowScreen.styles';
import { createVisibilityStore, VisibilityContext } from '@/features/feed/visibility';
import { feed } from '@/features/feed/navigation';
import { splash } from '@/platform/system/splash';
import { EnvSelectorScreen } from '@/src/app/entry/EnvSelectorScreen';
import { store } from '@/src/app/store/store';
import { useSelect } from '@/src/state/storeHooks';

const { documentById } = preview.selectors;
const wanted = new URLSearchParams(location.search);
const rendered: string[] = [];

const renderCard = ({ item }: { item: string }) => <FeedItem docId={item} />;
const keyOf = (docId: string) => docId;
const VISIBILITY = { itemVisiblePercentThreshold: 50 };

/** The baseline for comparison: the home feed's cards and viewability tracking in a plain `FlatList`. */
function NativeFeed() {
  const ids = useSelect(selectors.idsFlow);
  const [view] = useState(createVisibilityStore);
  const [see] = useState(
    () =>
      ({ viewableItems }: { viewableItems: readonly { item: string }[] }) =>
        view.set(viewableItems.map(({ item }) => item)),
  );
  return (
    <VisibilityContext value={view}>
      <View style={flowStyles.style.screen}>
        <FlatList
          data={ids}
          keyExtractor={keyOf}
          renderItem={renderCard}
          viewabilityConfig={VISIBILITY}
          onViewableItemsChanged={see}
          style={flowStyles.style.list}
          contentContainerStyle={flowStyles.style.content}
        />
      </View>
    </VisibilityContext>
  );
}

/** A home screen that can switch between the app's list and `FlatList`. */
function Home() {
  const [List, setList] = useState<ComponentType | null>(() => FlowScreen);
  useEffect(() => {
    show = (name) => setList(() => (name ? { app: FlowScreen, native: NativeFeed }[name] : null));
  }, []);
  return List && <List />;
}
let show: (list?: 'app' | 'native') => void;

/** Wraps every card in a `Profiler` that records its renders. */
function watchCards() {
  for (const [name, Card] of Object.entries(homeFlow)) {
    const Watched = (props: { docId?: string; data: { docId?: string } }) => (
      <Profiler id={props.docId ?? props.data.docId ?? ''} onRender={(id) => rendered.push(id)}>
        {createElement(Card, props)}
      </Profiler>
    );
    Object.assign(homeFlow, { [name]: Object.assign(Watched, Card) });
  }
}

const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

Object.assign(window, {
  feed: {
    /** Loads the feed until it has `count` cards, and then stops it from loading more. */
    async fill(count: number) {
      store.dispatch(actions.setComplete(false));
      while (selectors.idsFlowCount(store.getState()) < count) {
        const before = selectors.idsFlow(store.getState());
        store.dispatch(actions.requestLoadFlow());
        while (selectors.idsFlow(store.getState()) === before) await pause(20);
      }
      store.dispatch(actions.removeIds(selectors.idsFlow(store.getState()).slice(count)));
      store.dispatch(actions.setComplete(true));
    },
    show: (list?: 'app' | 'native') => show(list),
    /** The title of the first card. */
    firstTitle: () => documentById(store.getState(), selectors.idsFlow(store.getState())[0]!)!.title,
    /** Likes the first card and returns the ids of the cards that re-rendered. */
    async like() {
      const docId = selectors.idsFlow(store.getState())[0]!;
      rendered.length = 0;
      store.dispatch(documents.actions.requestVote(docId, documents.selectors.meLike(store.getState(), docId)));
      await pause(1000);
      return { docId, rendered: [...new Set(rendered)] };
    },
  },
});

if (wanted.has('lists'))
  feed.appTab = ({ mainStackOptions }) => ({ home: { screen: Home, navigationOptions: mainStackOptions } });
splash.keep();
// With `?profile`, `createRoot` below renders the app. This call is still needed, because it also sets up lazy loading.
registerRootComponent(wanted.has('profile') ? () => null : EnvSelectorScreen);
if (wanted.has('profile')) {
  watchCards();
  const root = document.getElementById('root')!;
  const own = root.cloneNode() as Element;
  root.replaceWith(own);
  createRoot(own).render(<EnvSelectorScreen />);
}
