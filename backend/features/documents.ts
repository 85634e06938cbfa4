/*
 * Serves a JSON document chosen by the name and language in the path, or a 404 if there is none.
 */
import type { CreateFeature } from '../backend.ts';
import { readDocument } from '../documents.ts';
import { isLanguage } from '../localize.ts';

/** The static documents, one per language: GET /static/onboarding/en.json */
export const documents: CreateFeature = ({ url }) => ({
  routes: {
    'GET /static/': async (_request, rest) => {
      // For `onboarding/en.json`, the name is `onboarding` and the language `en`; deeper paths do
      // not match.
      const [, name = '', language = ''] = /^([\w-]+)\/(\w+)\.json$/.exec(rest) ?? [];
      const document = isLanguage(language) ? await readDocument(name, language, url) : undefined;
      if (document === undefined) return new Response('Not found', { status: 404 });
      return Response.json(document, { headers: { 'cache-control': 'no-store' } });
    },
  },
});
