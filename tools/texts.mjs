/** Reports text keys that the code uses but no texts file defines, and keys that lack a translation. */
import fs from 'node:fs';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const read = (pattern) =>
  fs.globSync(pattern, { cwd: root }).map((file) => [file, fs.readFileSync(path.join(root, file), 'utf8')]);

/** Patterns that find text keys in source code: `t()` calls, and props of components that translate internally. */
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

const bundle = fs.readFileSync(path.join(root, 'src/core/bundledTexts.ts'), 'utf8');

const errors = [
  ...read('src/core/texts/*.json')
    .filter(([file]) => !bundle.includes(`'./texts/${path.basename(file)}'`))
    .map(([file]) => `${file} must be added to src/core/bundledTexts.ts`),
  ...named
    .filter(({ key }) => !keys.has(key))
    .map(
      ({ file, key }) =>
        `${file} uses the text key "${key}", which is not defined in src/core/texts/ or backend/texts/`,
    ),
  ...written.flatMap(({ file, key, value }) =>
    ['en', 'fr'].flatMap((language) =>
      value[language]?.trim() ? [] : [`${file}: "${key}" has no translation for "${language}"`],
    ),
  ),
];
for (const error of new Set(errors)) console.error(error);
process.exitCode = errors.length > 0 ? 1 : 0;
