/** Finds reducers, sagas, screens and other parts that nobody has registered. The app would silently ignore them. */
import fs from 'node:fs';
import path from 'node:path';
import { EMPTY_PROFILE } from '../backend/world/colleagues.ts';
import { readSchema } from './schema.mjs';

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

// There is no single list of all screens or templates, so one counts as registered if any file imports it.
// A screen may also say "No route yet" in its comment.
const imported = new Set(sources.flatMap(importsOf));
const unused = [
  [/^features\/.*Screen\.tsx$/, "its feature's navigation.ts"],
  [/(\/templates\/.*|Template)\.tsx$/, 'its category, see src/app/templates/'],
].flatMap(([name, list]) =>
  sources
    .filter((file) => name.test(file) && !imported.has(withoutExtension(file)) && !/No route yet/.test(read(file)))
    .map((file) => [file, list]),
);

const findAll = (file, pattern) => [...read(file).matchAll(pattern)].map(([, found]) => found);

const { UserProfile, InputProfile } = readSchema().getTypeMap();
const profiles = {
  'UserProfile in schema/people.graphql': UserProfile.getFields(),
  'InputProfile in schema/people.graphql': InputProfile.getFields(),
  'EMPTY_PROFILE in backend/world/colleagues.ts': EMPTY_PROFILE,
};
const settings = findAll('backend/staticAssets/settings.json', /"requestChange": "(\w+)"/g);
const missingFields = Object.entries(profiles).flatMap(([list, profile]) =>
  settings.filter((field) => !Object.hasOwn(profile, field)).map((field) => [`The settings field "${field}"`, list]),
);

// Push redirects return paths such as "//comments/12". The pattern of this link is "comments/:docId".
const navigation = sources.filter((file) => /\/navigation\.tsx?$/.test(file));
const links = new Set(navigation.flatMap((file) => findAll(file, /addRoute\([^,]*,\s*'([^':]+)/g)));
const unknownPaths = navigation.flatMap((file) =>
  findAll(file, /['`]\/\/([\w/]+)/g)
    .filter((path) => !links.has(path))
    .map((path) => [`${file}: the path "//${path}"`, 'an `addRoute`']),
);

const errors = [...missing, ...unused, ...missingFields, ...unknownPaths];
for (const [what, list] of errors) console.error(`${what} must be registered in ${list}`);
process.exitCode = errors.length > 0 ? 1 : 0;
