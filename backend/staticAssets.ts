import fs from 'node:fs/promises';
import path from 'node:path';
import { type Language, localize } from './localize.ts';

const folder = (name: string) => path.join(import.meta.dirname, name);

/** Reads a JSON file and replaces the placeholder "{server}" with the server's URL. */
async function readJson(directory: string, name: string, server: string): Promise<unknown> {
  return JSON.parse((await fs.readFile(path.join(folder(directory), name), 'utf8')).replaceAll('{server}', server));
}

/** Returns the texts that the server provides. All other texts are part of the app, in `src/core/texts/`. */
async function readTexts(language: Language, server: string) {
  const files = (await fs.readdir(folder('texts'))).filter((name) => name.endsWith('.json'));
  const texts = await Promise.all(files.map((name) => readJson('texts', name, server)));
  // Translates each text separately: `localize` would mistake a file with texts named "en" and "fr" for a single text.
  const entries = texts
    .flatMap((file) => Object.entries(file as object))
    .map(([key, text]) => [key, localize(text, language)]);
  return { moment_locale: language, ...Object.fromEntries(entries) };
}

/** Reads a static asset from disk on each request, so that edits need no restart. Undefined for an unknown name. */
export async function readStaticAsset(name: string, language: Language, server: string): Promise<unknown> {
  if (name === 'translation') return readTexts(language, server);
  const files = await fs.readdir(folder('staticAssets'));
  return files.includes(`${name}.json`)
    ? localize(await readJson('staticAssets', `${name}.json`, server), language)
    : undefined;
}
