/**
 * What a feature brings joins the app in a list; this names what is in none. It would fail without a word: a list would wait
 * for ever, a link lead nowhere, a wish be gone with the next start.
 */
import fs from 'node:fs';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const read = (file) => fs.readFileSync(path.join(root, file), 'utf8');
const find = (pattern) => fs.globSync(pattern, { cwd: root }).map((file) => file.replaceAll('\\', '/'));

/** What is made, by how it is written, and the files of which one has to import it. */
const joins = [
  [/^export const reducer = createReducer/m, 'src/app/store/slices.ts'],
  [/^ {2}static \*loop\(/m, 'src/app/boot/sagaClasses.ts'],
  [/ = (wish|fact)[(<]/, 'src/app/boot/changes.ts'],
  [/: FeatureNavigationModule = /, 'src/app/navigation/features.ts'],
  [/^export const \w+: CreateFeature = /m, 'backend/features/index.ts'],
];
const sources = find('{src,features,backend}/**/*.{ts,tsx}').filter((file) => !file.includes('.test.'));
const missing = joins.flatMap(([sign, list]) => {
  const joined = new Set(
    [...read(list).matchAll(/'(?:@|(\.))(\/[\w/.-]+)'/g)].map(([, isNear, name]) =>
      isNear ? path.posix.join(path.posix.dirname(list), name) : name.slice(1),
    ),
  );
  return sources
    .filter((file) => sign.test(read(file)) && !joined.has(file) && !joined.has(file.replace(/\.tsx?$/, '')))
    .map((file) => [file, list]);
});

// Those that always open together come through one module of their feature.
const all = sources.map(read).join('\n');
const templates = find('features/**/templates/*Template.tsx').filter(
  (file) => !all.includes(`/${path.basename(file, '.tsx')}'`),
);
for (const [file, list] of [...missing, ...templates.map((file) => [file, 'a file of src/app/templates/'])])
  console.error(`${file} has to join ${list}`);
process.exitCode = missing.length + templates.length > 0 ? 1 : 0;
