/*
 * Maps a path such as "onboarding/en.json" to a JSON asset and answers 404 for a malformed path,
 * an unsupported language or an asset that comes back undefined.
 */
import type { CreateFeature } from '../backend.ts';
import { readStaticAsset } from '../staticAssets.ts';
import { isLanguage } from '../localize.ts';

/** Serves the translations and the JSON layouts that the app renders, e.g. GET /static/onboarding/en.json. */
export const staticAssets: CreateFeature = ({ url, settings }) => ({
  routes: {
    'GET /static/': async (_request, rest) => {
      // The name allows no dots or slashes, so a request cannot climb to other folders.
      const [, name = '', language = ''] = /^([\w-]+)\/(\w+)\.json$/.exec(rest) ?? [];
      const asset = isLanguage(language) ? await readStaticAsset(name, language, url) : undefined;
      if (asset === undefined) return new Response('Not found', { status: 404 });
      // Spreads into a new object, leaving the loaded asset unchanged.
      const body = name === 'version' && !settings.hasReleaseNotes ? { ...asset, changeLog: [] } : asset;
      return Response.json(body, { headers: { 'cache-control': 'no-store' } });
    },
  },
});
