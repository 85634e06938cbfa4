import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import * as app from '@/src/state/app';
import * as giphy from './giphy';
import { LOAD_GIFS } from './GiphySagas';

const { actions, selectors } = giphy;

const backend = shareBackend();
const alice = shareApp(backend);

async function load(kind: giphy.GifKind, search: string) {
  const before = alice.read(app.selectors.request, LOAD_GIFS).count;
  alice.dispatch(actions.requestGifs(kind, search));
  await alice.until(
    () =>
      alice.read(app.selectors.request, LOAD_GIFS).count > before && alice.read(app.selectors.request, LOAD_GIFS).done,
  );
  return alice.read(selectors.list, kind, search);
}

test('pages through trending GIFs without duplicates, each with a URL and a size', async () => {
  const first = await load('gifs', '');
  expect(first.items).toHaveLength(25);
  expect(first.items[0]).toEqual({
    id: expect.any(String),
    url: expect.stringMatching(/^http[^?]+$/),
    title: expect.stringMatching(/^[a-z ]+$/),
    style: { width: expect.any(Number), height: expect.any(Number) },
  });

  let last = first;
  while (!last.isComplete) last = await load('gifs', '');
  expect(last.items.length).toBeGreaterThan(25);
  // The service sends a GIF again if new ones have moved it to the next page.
  alice.dispatch(actions.gifsLoaded('gifs', '', first.items, true));
  const { items } = alice.read(selectors.list, 'gifs', '');
  expect(new Set(items.map(({ id }) => id)).size).toBe(items.length);
});

test('a page of GIFs that arrives after the GIF picker has closed is discarded', async () => {
  alice.dispatch(actions.clearGifs());
  const first = await load('gifs', '');
  alice.dispatch(actions.requestGifs('gifs', ''));
  alice.dispatch(actions.clearGifs());
  await alice.until((state) => app.selectors.request(state, LOAD_GIFS).done);
  expect(alice.read(selectors.list, 'gifs', '').items).toEqual([]);
  expect(await load('gifs', '')).toEqual(first);
});

test('URL-encodes special characters in the search text', async () => {
  expect((await load('gifs', 'lipstick')).items).not.toHaveLength(0);
  expect(await load('gifs', 'lipstick&q=#?')).toEqual({ items: [], isComplete: true });
});
