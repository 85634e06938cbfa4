/** Generates the types of GraphQL documents, and `fieldTypes.json`, which tells the app which fields are lists. */
import fs from 'node:fs';
import path from 'node:path';
import { minifyIntrospection, outputIntrospectionFile } from '@gql.tada/internal';
import {
  buildASTSchema,
  concatAST,
  getNamedType,
  getNullableType,
  introspectionFromSchema,
  isListType,
  isObjectType,
  parse,
  Source,
} from 'graphql';

const folder = path.join(import.meta.dirname, '..', 'schema');

/**
 * Joins all schema files into one document before building, so that a type may refer to one in
 * another file. Naming each source lets a syntax error point to its file.
 */
export function readSchema() {
  const files = fs.readdirSync(folder).filter((name) => name.endsWith('.graphql'));
  return buildASTSchema(
    concatAST(
      files.map((name) => parse(new Source(fs.readFileSync(path.join(folder, name), 'utf8'), `schema/${name}`))),
    ),
  );
}

function writeIfChanged(name, text) {
  const target = path.join(folder, name);
  // Leaves an unchanged file untouched, so that its modification time stays the same and watching
  // tools do not react.
  if (!fs.existsSync(target) || fs.readFileSync(target, 'utf8') !== text) fs.writeFileSync(target, text);
}

/** Generates `fieldTypes.json`, from which the app knows which fields of a response contain lists or objects. */
function printFieldTypes(schema) {
  const lines = Object.values(schema.getTypeMap())
    .filter((type) => isObjectType(type) && !type.name.startsWith('__'))
    .flatMap((type) => {
      // Non-null marks are removed before the test, so `[String!]!` counts as a list. A field with
      // a single scalar or enum is left out.
      const fields = Object.values(type.getFields()).filter(
        (field) => isListType(getNullableType(field.type)) || isObjectType(getNamedType(field.type)),
      );
      // Drops the non-null marks but keeps the brackets: `[User!]!` becomes `[User]`.
      const types = Object.fromEntries(fields.map((field) => [field.name, String(field.type).replaceAll('!', '')]));
      return fields.length > 0 ? [`  "${type.name}": ${JSON.stringify(types)}`] : [];
    });
  // Sorting makes the output independent of the order in which the types were read.
  return `{\n${lines.toSorted().join(',\n')}\n}\n`;
}

export function writeTypes() {
  const schema = readSchema();
  const introspection = minifyIntrospection(introspectionFromSchema(schema));
  writeIfChanged(
    'introspection.d.ts',
    outputIntrospectionFile(introspection, { fileType: '.d.ts', shouldPreprocess: true }),
  );
  writeIfChanged('fieldTypes.json', printFieldTypes(schema));
}

// Writes the files only when run as a command. Other tools import `readSchema` without this
// effect.
if (process.argv[1] === import.meta.filename) {
  try {
    writeTypes();
  } catch (error) {
    console.error(`The GraphQL schema in schema/ is invalid. ${error}`);
    // The exit code makes the `execSync` call in `tools/prepare.mjs` throw, so an invalid schema
    // also fails that step.
    process.exitCode = 1;
  }
}
