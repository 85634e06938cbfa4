/** Writes `schema/introspection.d.ts`, the types that documents are read with, from `schema/*.graphql`. */
import fs from 'node:fs';
import path from 'node:path';
import { minifyIntrospection, outputIntrospectionFile } from '@gql.tada/internal';
import { buildSchema, introspectionFromSchema } from 'graphql';

const folder = path.join(import.meta.dirname, '..', 'schema');

export function readSchema() {
  const files = fs.readdirSync(folder).filter((name) => name.endsWith('.graphql'));
  return buildSchema(files.map((name) => fs.readFileSync(path.join(folder, name), 'utf8')).join('\n'));
}

export function writeTypes() {
  const target = path.join(folder, 'introspection.d.ts');
  const text = outputIntrospectionFile(minifyIntrospection(introspectionFromSchema(readSchema())), { fileType: '.d.ts', shouldPreprocess: true });
  if (!fs.existsSync(target) || fs.readFileSync(target, 'utf8') !== text) fs.writeFileSync(target, text);
}

if (process.argv[1] === import.meta.filename) writeTypes();
