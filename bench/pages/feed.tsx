/**
 * The app, with tools to measure its home feed. In the address `lists` lets the same cards show in React Native's own
 * list too, and `profile` tells which cards are drawn again.
 */
import { registerRootComponent } from 'expo';
import { type ComponentType, createElement, Profiler, useEffect, useState } from 'react';
// The usual build of this library tells no profiler anything.
import { createRoot } from 'react-dom/profiling';
import { FlatList, View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import * as documents from '@/features/content/data/document';
import * as preview from '@/features/content/data/preview';
import { homeFlow } from '@/features/feed/cardTemplates';
import { actions, selectors } from '@/features/feed/data/homeFlow';
import { FeedItem } from '@/features/feed/FeedItem';
import FlowScreen from '@/features/feed/FlowScreen';
import { flowStyles } from '@/features/feed/FlowScreen.styles';
import { createView, ViewContext } from '@/features/feed/lookedAt';
import { feed } from '@/features/feed/navigation';
import { splash } from '@/platform/system/splash';
import { EnvSelectorScreen } from '@/src/app/entry/EnvSelectorScreen';
import { store } from '@/src/app/store/store';

const { documentById } = preview.selectors;
const wanted = new URLSearchParams(location.search);
const drawn: string[] = [];

const renderCard = ({ item }: { item: string }) => <FeedItem docId={item} />;
const keyOf = (docId: string) => docId;
const VISIBILITY = { itemVisiblePercentThreshold: 50 };

/** The same cards with the same news of which are looked at. */
function NativeFeed() {
  const ids = useSelect(selectors.idsFlow);
  const [view] = useState(createView);
  const [see] = useState(
    () =>
      ({ viewableItems }: { viewableItems: readonly { item: string }[] }) =>
        view.set(viewableItems.map(({ item }) => item)),
  );
  return (
    <ViewContext value={view}>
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
    </ViewContext>
  );
}

/** The home page, in which one list can take the place of the other. */
function Home() {
  const [List, setList] = useState<ComponentType | null>(() => FlowScreen);
  useEffect(() => {
    show = (name) => setList(() => (name ? { app: FlowScreen, native: NativeFeed }[name] : null));
  }, []);
  return List && <List />;
}
let show: (list?: 'app' | 'native') => void;

/** Tells of every drawing inside a card. */
function watchCards() {
  for (const [name, Card] of Object.entries(homeFlow)) {
    const Watched = (props: { docId?: string; data: { docId?: string } }) => (
      <Profiler id={props.docId ?? props.data.docId ?? ''} onRender={(id) => drawn.push(id)}>
        {createElement(Card, props)}
      </Profiler>
    );
    Object.assign(homeFlow, { [name]: Object.assign(Watched, Card) });
  }
}

const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

Object.assign(window, {
  feed: {
    /** Loads until the feed has so many cards, and ends it there. */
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
    /** Stands on the first card. */
    firstTitle: () => documentById(store.getState(), selectors.idsFlow(store.getState())[0]!)!.title,
    /** The cards that are drawn again for one like of the first one. */
    async like() {
      const docId = selectors.idsFlow(store.getState())[0]!;
      drawn.length = 0;
      store.dispatch(documents.actions.requestVote(docId, documents.selectors.meLike(store.getState(), docId)));
      await pause(1000);
      return { docId, drawn: [...new Set(drawn)] };
    },
  },
});

if (wanted.has('lists'))
  feed.appTab = ({ mainStackOptions }) => ({ home: { screen: Home, navigationOptions: mainStackOptions } });
splash.keep();
// It also brings what loads parts of the app later, so it has to run for either root.
registerRootComponent(wanted.has('profile') ? () => null : EnvSelectorScreen);
if (wanted.has('profile')) {
  watchCards();
  const root = document.getElementById('root')!;
  const own = root.cloneNode() as Element;
  root.replaceWith(own);
  createRoot(own).render(<EnvSelectorScreen />);
}
