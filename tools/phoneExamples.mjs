/**
 * Generates an example phone number for each country and type of number, except mobile numbers. Run
 * `npm install --no-save awesome-phonenumber` first.
 */
import fs from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';
import { getCountries } from 'libphonenumber-js/min';

const { getExample } = createRequire(import.meta.url)('awesome-phonenumber');

const TYPES = [
  'fixed-line',
  'fixed-line-or-mobile',
  'pager',
  'personal-number',
  'premium-rate',
  'shared-cost',
  'toll-free',
  'uan',
  'voip',
];

/** The library throws if a region has no numbers of this type. Then there is no example. */
function exampleOf(region, type) {
  try {
    return getExample(region, type).number.significant;
  } catch {
    return undefined;
  }
}

const examplesOf = (type) => Object.fromEntries(getCountries().map((region) => [region, exampleOf(region, type)]));
const table = Object.fromEntries(TYPES.map((type) => [type, examplesOf(type)]));
fs.writeFileSync(
  path.join(import.meta.dirname, '../src/core/phoneExamples.json'),
  `${JSON.stringify(table, null, 2)}\n`,
);
