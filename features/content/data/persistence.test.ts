import { legacy_createStore } from 'redux';
import { secrets } from '@/platform/storage/secrets';
import { openStorage } from '@/platform/storage/storage';
import { persist } from '@/src/app/store/persistence';
import { rootReducer } from '@/src/app/store/reducer';
import * as document from './document';
import * as insight from './insight';
import * as preview from './preview';
import type { Insight, Thumb } from './types';

const thumb = (id: number): Thumb => ({
  docId: String(id),
  type: 'card',
  title: `Card ${id}`,
  updateDate: '2026-01-01',
  all: { vote: id },
  me: { vote: id % 2 },
});
const article = (id: number) =>
  ({
    insightId: String(id),
    title: `Article ${id}`,
    pages: [{ pageId: '1', index: 0, data: { template: 'A', data: {} } }],
  }) as unknown as Insight;

async function start() {
  const store = legacy_createStore(rootReducer);
  const persistor = persist(store, { storage: openStorage('content'), secrets, version: () => 1, delay: 0 });
  await persistor.restore();
  return { store, persistor };
}

test('after a restart, only the newest 300 document previews, 20 articles (insights) and 400 likes are kept', async () => {
  // Every `Date.now()` call returns a later time, so that no two entries have the same timestamp.
  let now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => (now += 1));
  for (let year = 0; year < 3; year += 1) {
    const { store, persistor } = await start();
    for (let day = 0; day < 40; day += 1) {
      const ids = Array.from({ length: 25 }, (_, index) => year * 1000 + day * 25 + index);
      store.dispatch(preview.actions.setDocumentsSuccess(ids.map(thumb)));
      store.dispatch(insight.actions.loadInsightSuccess(article(year * 40 + day)));
      await persistor.flush();
    }
    persistor.stop();
  }
  const keys = await openStorage('content').keys();
  const count = (field: string) => keys.filter((key) => key.startsWith(`${field}/`)).length;
  expect([count('preview.documentsByIds'), count('insight.recentInsights'), count('document.status')]).toEqual([
    300, 20, 400,
  ]);

  const state = (await start()).store.getState();
  expect(preview.selectors.documentById(state, '2999')?.title).toBe('Card 2999');
  expect(document.selectors.documentStatus(state, 'bothLike', '2701')).toEqual({ meLike: true, vote: 2701 });
  expect([insight.selectors.insightById(state, '119')?.title, insight.selectors.insightById(state, '99')]).toEqual([
    'Article 119',
    undefined,
  ]);
});
