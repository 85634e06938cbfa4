/** Finds reducers, sagas, screens and other parts that nobody has registered. The app would silently ignore them. */
import fs from 'node:fs';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const read = (file) => fs.readFileSync(path.join(root, file), 'utf8');
const find = (pattern) => fs.globSync(pattern, { cwd: root }).map((file) => file.replaceAll('\\', '/'));

/** The paths of the files that a file imports, without their extensions. */
const importsOf = (file) =>
  [...read(file).matchAll(/'(@|\.\.?)(\/[\w/.-]+)'/g)].map(([, start, name]) =>
    withoutExtension(start === '@' ? name.slice(1) : path.posix.join(path.posix.dirname(file), start + name)),
  );
const withoutExtension = (file) => file.replace(/\.tsx?$/, '');

/** Each entry is a pattern for one kind of code, such as reducers, and the file that must register all of them. */
const registries = [
  [/^export const reducer = createReducer/m, 'src/app/store/slices.ts'],
  [/^ {2}static \*loop\(/m, 'src/app/boot/sagaClasses.ts'],
  [/ = (wish|fact|photoChange)[(<]/, 'src/app/boot/changes.ts'],
  [/: FeatureNavigationModule = /, 'src/app/navigation/features.ts'],
  [/^export const \w+: CreateFeature = /m, 'backend/features/index.ts'],
];
const sources = find('{src,features,backend}/**/*.{ts,tsx}').filter((file) => !/\.(test|gallery)\./.test(file));
const missing = registries.flatMap(([definition, list]) => {
  const registered = new Set(importsOf(list));
  return sources
    .filter((file) => definition.test(read(file)) && !registered.has(withoutExtension(file)))
    .map((file) => [file, list]);
});

// There is no single list of all templates, so a template counts as registered if any file imports it.
const imported = new Set(sources.flatMap(importsOf));
const templates = sources.filter(
  (file) => /(\/templates\/.*|Template)\.tsx$/.test(file) && !imported.has(withoutExtension(file)),
);
for (const [file, list] of [...missing, ...templates.map((file) => [file, 'its category, see src/app/templates/'])])
  console.error(`${file} must be registered in ${list}`);
process.exitCode = missing.length + templates.length > 0 ? 1 : 0;
