/*
 * Runs the browser module against a fake Cache API to check that a second `keep` reuses what the
 * first one stored.
 */
import { offlineImages } from './offlineImages.web';

test('in the browser, an offline image with a space in its URL is downloaded only once', async () => {
  const stored = new Map<string, Response>();
  // `Request` percent-encodes the URL, so `team 1` becomes `team%201` in the keys that the module
  // reads back.
  const keyOf = (url: string) => new Request(url).url;
  const cache = {
    keys: async () => [...stored.keys()].map((url) => new Request(url)),
    match: async (url: string) => stored.get(keyOf(url)),
    put: async (url: string, response: Response) => void stored.set(keyOf(url), response),
    delete: async (url: string) => stored.delete(keyOf(url)),
  };
  Object.assign(globalThis, { caches: { open: async () => cache } });
  const download = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('image'));
  const image = { url: 'https://example.com/team 1/a.jpg', uri: 'https://example.com/image/a.jpg' };
  // If the module compared unencoded URLs, the second round would delete the image and download it
  // again.
  for (let load = 0; load < 2; load += 1) await offlineImages.keep('lessons', [image]);
  expect(download).toHaveBeenCalledTimes(1);
});
