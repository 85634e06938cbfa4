/** `npm run bench`: runs the performance benchmarks. Pass names to run only some: `npm run bench -- start`. */
import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';

const wanted = process.argv.slice(2);
const benchmarks = fs
  .readdirSync(import.meta.dirname)
  .filter((file) => /^[a-z]+\.(ts|mjs)$/.test(file) && file !== 'run.mjs')
  .map((file) => path.parse(file).name);

// Silences Node's warning that package.json declares no module type; the app's bundler does not need one.
const options = [
  '--disable-warning=MODULE_TYPELESS_PACKAGE_JSON',
  '--import',
  path.join(import.meta.dirname, 'appModules.mjs'),
];
for (const benchmark of benchmarks.filter((name) => wanted.length === 0 || wanted.includes(name))) {
  const file = ['ts', 'mjs']
    .map((extension) => path.join(import.meta.dirname, `${benchmark}.${extension}`))
    .find(fs.existsSync);
  console.log(`\n${benchmark}`);
  const run = spawnSync(process.execPath, [...options, file], { stdio: 'inherit' });
  if (run.status !== 0) process.exitCode = 1;
}
