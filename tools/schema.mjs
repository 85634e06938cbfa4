/** Writes `schema/introspection.d.ts`, the types that documents are read with, from `schema/*.graphql`. */
import fs from 'node:fs';
import path from 'node:path';
import { minifyIntrospection, outputIntrospectionFile } from '@gql.tada/internal';
import { buildASTSchema, concatAST, introspectionFromSchema, parse, Source } from 'graphql';

const folder = path.join(import.meta.dirname, '..', 'schema');

export function readSchema() {
  const files = fs.readdirSync(folder).filter((name) => name.endsWith('.graphql'));
  return buildASTSchema(concatAST(files.map((name) => parse(new Source(fs.readFileSync(path.join(folder, name), 'utf8'), `schema/${name}`)))));
}

export function writeTypes() {
  const target = path.join(folder, 'introspection.d.ts');
  const text = outputIntrospectionFile(minifyIntrospection(introspectionFromSchema(readSchema())), { fileType: '.d.ts', shouldPreprocess: true });
  if (!fs.existsSync(target) || fs.readFileSync(target, 'utf8') !== text) fs.writeFileSync(target, text);
}

if (process.argv[1] === import.meta.filename) {
  try {
    writeTypes();
  } catch (error) {
    console.error(`The contract in schema/ cannot be read. ${error}`);
    process.exitCode = 1;
  }
}
