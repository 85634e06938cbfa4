/** Names each text that a screen shows and nobody has written, and each that is missing in a language. */
import fs from 'node:fs';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const read = (pattern) =>
  fs.globSync(pattern, { cwd: root }).map((file) => [file, fs.readFileSync(path.join(root, file), 'utf8')]);

/** How sources name a text: by what they call, and in the parts that translate for themselves. */
const names = [
  /\bt\((?:[^'"`()]*\? *)?'([^']+)'(?: : '([^']+)')?/g,
  /\blazily\([^;\n]*?\btitle: '([^']+)'/g,
  /<Notice\b[^>]*?\btext="([^"]+)"/g,
  /\bempty(?:=\{|: )\{[^}]*?\btext: '([^']+)'/g,
];
const written = read('{backend,src/core}/texts/*.json').flatMap(([file, text]) =>
  Object.entries(JSON.parse(text)).map(([key, value]) => ({ file, key, value })),
);
const keys = new Set(written.map(({ key }) => key));
const named = read('{src,features,common}/**/*.{ts,tsx}')
  .filter(([file]) => !/\.(test|gallery)\./.test(file))
  .flatMap(([file, text]) =>
    names.flatMap((name) =>
      [...text.matchAll(name)].flatMap(([, ...found]) => found.filter(Boolean).map((key) => ({ file, key }))),
    ),
  );

const complaints = [
  ...named
    .filter(({ key }) => !keys.has(key))
    .map(
      ({ file, key }) => `${file} shows the text "${key}", which is in no file of src/core/texts/ or backend/texts/`,
    ),
  ...written.flatMap(({ file, key, value }) =>
    ['en', 'fr'].flatMap((language) =>
      value[language]?.trim() ? [] : [`${file}: "${key}" has no text in "${language}"`],
    ),
  ),
];
for (const complaint of new Set(complaints)) console.error(complaint);
process.exitCode = complaints.length > 0 ? 1 : 0;
