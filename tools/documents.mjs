/** Checks every graphql(`…`) document of the app against the schema. */
import fs from 'node:fs';
import path from 'node:path';
import { LoneAnonymousOperationRule, parse, Source, specifiedRules, UniqueOperationNamesRule, validate } from 'graphql';
import { readSchema } from './schema.mjs';

const root = path.join(import.meta.dirname, '..');
const definitions = fs
  .globSync('{src,features,common}/**/*.{ts,tsx}', { cwd: root })
  .filter((file) => !file.includes('.test.'))
  .flatMap((file) =>
    [...fs.readFileSync(path.join(root, file), 'utf8').matchAll(/\bgraphql\(\s*`([^`]*)`/g)].flatMap(([, text]) => parse(new Source(text, file)).definitions),
  );

// Documents are sent one by one, so their names may repeat or be absent.
const rules = specifiedRules.filter((rule) => rule !== LoneAnonymousOperationRule && rule !== UniqueOperationNamesRule);
const errors = validate(readSchema(), { kind: 'Document', definitions }, rules, { maxErrors: 1000 });
for (const error of errors) console.error(`${error.source?.name}: ${error.message}`);
console.log(`${definitions.length} documents, ${errors.length} errors`);
process.exitCode = errors.length > 0 ? 1 : 0;
