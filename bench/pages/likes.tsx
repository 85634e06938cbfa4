/** Benchmark page: the like buttons of 50 documents. `?held=5000` puts 5,000 documents into the store. */
import { Profiler } from 'react';
// A special build of react-dom: the regular production build does not call `Profiler` callbacks.
import { createRoot } from 'react-dom/profiling';
import { ScrollView } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { buildTheme } from '@/common/components/theme/theme';
import * as document from '@/features/content/data/document';
import { DocumentSagas } from '@/features/content/data/DocumentSagas';
import * as preview from '@/features/content/data/preview';
import { persistor, startSaga, store } from '@/src/app/store/store';

const SHOWN = 50;
const held = Number(new URLSearchParams(location.search).get('held'));
const idOf = (index: number) => String(1_000_000 + index * 977);

async function fill() {
  await persistor.restore();
  startSaga(DocumentSagas.loop);
  const thumbs = Array.from({ length: held }, (_, index) => ({
    docId: idOf(index),
    type: 'card' as const,
    title: `Card ${index}`,
    updateDate: '2026-01-01',
    all: { vote: 5, comment: 0 },
    me: { vote: 0, bookmark: 0 },
  }));
  store.dispatch(preview.actions.setDocumentsSuccess(thumbs));
  await persistor.flush();
}

const rendered: string[] = [];
const like = (docId: string) =>
  store.dispatch(document.actions.requestVote(docId, document.selectors.meLike(store.getState(), docId)));
/** Resolves after React has rendered the pending store updates. */
const settled = () =>
  new Promise<void>((done) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => done();
    port2.postMessage(null);
  });

Object.assign(window, {
  /** Dispatches the given number of like actions, and waits for each to be rendered and persisted. */
  async like(likes: number) {
    for (let index = 0; index < likes; index += 1) {
      like(idOf(index % SHOWN));
      await settled();
      await persistor.flush();
    }
  },
  /** Likes one document. Returns its id, and the ids of the documents whose buttons re-rendered. */
  async rerenders() {
    rendered.length = 0;
    like(idOf(3));
    await new Promise((done) => setTimeout(done, 300));
    return { liked: idOf(3), rendered };
  },
});

async function show() {
  buildTheme();
  await fill();
  const page = globalThis.document;
  page.getElementById('splash')?.remove();
  createRoot(page.getElementById('root')!).render(
    <SafeAreaProvider>
      <Provider store={store}>
        <ScrollView>
          {Array.from({ length: SHOWN }, (_, index) => (
            <Profiler key={index} id={idOf(index)} onRender={(id) => rendered.push(id)}>
              <FeedBar docId={idOf(index)} date="2026-01-01" />
            </Profiler>
          ))}
        </ScrollView>
      </Provider>
    </SafeAreaProvider>,
  );
}

void show();
