import type { Dictionary } from '@/src/core/translate';

type Texts = Readonly<Record<string, Readonly<Record<string, string>>>>;

const files = require.context('../backend/texts', false, /\.json$/);

/** The back end's translations for one language. */
export const dictionary = (language: string): Dictionary =>
  Object.fromEntries(
    files
      .keys()
      .flatMap((file) =>
        Object.entries(files<Texts>(file)).map(([key, texts]) => [key, texts[language] ?? texts.en ?? key]),
      ),
  );
