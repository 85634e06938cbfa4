/*
 * Renders one legal text as a web page, chosen by the name and language in the path.
 */
import type { CreateFeature } from '../backend.ts';
import { readStaticAsset } from '../staticAssets.ts';
import { isLanguage } from '../localize.ts';
import { html, page } from '../page.ts';

type LegalText = { title: string; paragraphs: string[] };

/** Serves the legal web pages that sign-up and onboarding link to, such as /legal/terms/en. */
export const legal: CreateFeature = ({ url }) => ({
  routes: {
    'GET /legal/': async (_request, rest) => {
      const [name = '', language = ''] = rest.split('/');
      const texts = isLanguage(language)
        ? ((await readStaticAsset('legal', language, url)) as Record<string, LegalText>)
        : {};
      // An unsupported language leaves `texts` empty and so ends here too. `Object.hasOwn` also
      // rejects inherited names such as `constructor`.
      if (!Object.hasOwn(texts, name)) return new Response('Not found', { status: 404 });
      const { title, paragraphs } = texts[name]!;
      return page(title, html`${paragraphs.map((text) => html`<p>${text}</p>`)}`, { language });
    },
  },
});
