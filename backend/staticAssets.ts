import fs from 'node:fs/promises';
import path from 'node:path';
import { type Language, localize } from './localize.ts';

const folder = (name: string) => path.join(import.meta.dirname, name);

/** The server's own address is written "{server}". */
async function readJson(directory: string, name: string, server: string): Promise<unknown> {
  return JSON.parse((await fs.readFile(path.join(folder(directory), name), 'utf8')).replaceAll('{server}', server));
}

/** The served dictionary, from every `texts/<feature>.json`. Texts that only this app uses ship with it, in `src/core/texts/`. */
async function readTexts(language: Language, server: string) {
  const files = (await fs.readdir(folder('texts'))).filter((name) => name.endsWith('.json'));
  const texts = await Promise.all(files.map((name) => readJson('texts', name, server)));
  // Entry by entry: "en" and "fr" are keys too, so a whole file could pass for one text.
  const entries = texts
    .flatMap((file) => Object.entries(file as object))
    .map(([key, text]) => [key, localize(text, language)]);
  return { moment_locale: language, ...Object.fromEntries(entries) };
}

/** A static asset as it is now, so that it can be edited while the app runs; nothing when there is none of that name. */
export async function readStaticAsset(name: string, language: Language, server: string): Promise<unknown> {
  if (name === 'translation') return readTexts(language, server);
  const files = await fs.readdir(folder('staticAssets'));
  return files.includes(`${name}.json`)
    ? localize(await readJson('staticAssets', `${name}.json`, server), language)
    : undefined;
}
