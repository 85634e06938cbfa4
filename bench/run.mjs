/** `npm run bench`: what the app costs, measured on this machine. Name parts to run only those: `npm run bench -- start`. */
import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';

const wanted = process.argv.slice(2);
const parts = fs
  .readdirSync(import.meta.dirname)
  .filter((file) => /^[a-z]+\.(ts|mjs)$/.test(file) && file !== 'run.mjs')
  .map((file) => path.parse(file).name);

// The app's own modules do not say of which kind they are: its bundler knows.
const options = [
  '--disable-warning=MODULE_TYPELESS_PACKAGE_JSON',
  '--import',
  path.join(import.meta.dirname, 'appModules.mjs'),
];
for (const part of parts.filter((name) => wanted.length === 0 || wanted.includes(name))) {
  const file = ['ts', 'mjs'].map((ending) => path.join(import.meta.dirname, `${part}.${ending}`)).find(fs.existsSync);
  console.log(`\n${part}`);
  const run = spawnSync(process.execPath, [...options, file], { stdio: 'inherit' });
  if (run.status !== 0) process.exitCode = 1;
}
