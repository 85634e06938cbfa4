/** Checks that the app's GraphQL operations match the schema. */
import fs from 'node:fs';
import path from 'node:path';
import { build } from 'esbuild';
import { buildASTSchema, parse, printSchema, validate, visit } from 'graphql';
import { readSchema } from './schema.mjs';

const root = path.join(import.meta.dirname, '..');

/** Renames all object types, as another server may do. An operation that contains a type's name is then reported. */
function renameObjectTypes(schema) {
  // Printing and parsing the schema turns it into a syntax tree, which `visit` can edit.
  const definitions = parse(printSchema(schema));
  const names = new Set(
    definitions.definitions.filter(({ kind }) => kind === 'ObjectTypeDefinition').map(({ name }) => name.value),
  );
  // The root types keep their names, because `buildASTSchema` recognises them by name.
  for (const name of ['Query', 'Mutation', 'Subscription']) names.delete(name);
  // Returning undefined tells `visit` to keep the node, so scalars, enums, inputs, interfaces and
  // unions are not renamed.
  const rename = (node) =>
    names.has(node.name.value) ? { ...node, name: { ...node.name, value: `Renamed${node.name.value}` } } : undefined;
  // Definitions and references have to change together, or fields would refer to types that no
  // longer exist. With `User` now called `RenamedUser`, a fragment `on User` fails validation.
  return buildASTSchema(visit(definitions, { ObjectTypeDefinition: { leave: rename }, NamedType: { leave: rename } }));
}

/** Bundles and runs the given source files, and returns each file's exports. */
async function loadModules(files) {
  // For two files, the entry imports `m0` and `m1` and exports `[m0, m1]`. The result thus has the
  // order of `files`, which the caller relies on to name the file of each operation.
  const contents = `${files.map((file, index) => `import * as m${index} from './${file}';`).join('\n')}\nexport default [${files.map((_, index) => `m${index}`)}];`;
  const { outputFiles } = await build({
    stdin: { contents, resolveDir: root },
    bundle: true,
    format: 'esm',
    write: false,
  });
  // The bundle is imported from memory through a data URL, so no temporary file is left behind.
  return (await import(`data:text/javascript,${encodeURIComponent(outputFiles[0].text)}`)).default;
}

/** Collects GraphQL operations, whether exported directly or nested in an object. */
function findOperations(value) {
  // A string counts if it starts with a brace or an operation keyword, after optional white space.
  // A string that starts with `fragment` is skipped.
  if (typeof value === 'string') return /^\s*(\{|(query|mutation|subscription)\b)/.test(value) ? [value] : [];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(findOperations) : [];
}

const sources = fs
  .globSync('{src,features,common}/**/*.{ts,tsx}', { cwd: root })
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => !file.includes('.test.') && /\bgraphql\(\s*`/.test(fs.readFileSync(path.join(root, file), 'utf8')));
const files = sources.filter((file) => file.endsWith('.graphql.ts'));
const operations = (await loadModules(files)).flatMap((module, index) =>
  findOperations(module).map((text) => ({ file: files[index], text })),
);

const schema = renameObjectTypes(readSchema());
/**
 * Two kinds of errors: files that call `graphql` outside a `*.graphql.ts` file, whose operations
 * are not validated, and operations that do not fit the renamed schema.
 */
const errors = [
  ...sources.filter((file) => !files.includes(file)).map((file) => `${file}: documents belong in a *.graphql.ts file`),
  ...operations.flatMap(({ file, text }) => validate(schema, parse(text)).map(({ message }) => `${file}: ${message}`)),
];
for (const error of errors) console.error(error);
console.log(`${operations.length} operations, ${errors.length} errors`);
process.exitCode = errors.length > 0 ? 1 : 0;
