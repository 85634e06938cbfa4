import fs from 'node:fs/promises';
import path from 'node:path';
import { type Language, localize } from './localize.ts';

const folder = (name: string) => path.join(import.meta.dirname, name);
const readJson = async (file: string): Promise<unknown> => JSON.parse(await fs.readFile(file, 'utf8'));

/** All texts of the app, from every `texts/<feature>.json`. */
async function readTexts(language: Language) {
  const files = (await fs.readdir(folder('texts'))).filter((name) => name.endsWith('.json'));
  const texts = await Promise.all(files.map((name) => readJson(path.join(folder('texts'), name))));
  return { moment_locale: language, ...Object.assign({}, ...texts.map((text) => localize(text, language))) };
}

/** A document as it is now, so that it can be edited while the app runs; nothing when there is none of that name. */
export async function readDocument(name: string, language: Language): Promise<unknown> {
  if (name === 'translation') return readTexts(language);
  const files = await fs.readdir(folder('documents'));
  return files.includes(`${name}.json`) ? localize(await readJson(path.join(folder('documents'), `${name}.json`)), language) : undefined;
}
