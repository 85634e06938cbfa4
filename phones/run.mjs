/**
 * `npm run phones`: all that can be known of the phones' programs without a phone. Both are built and taken by the phones'
 * engine, somebody spends a day with each, and the packages and permissions are those that they should be.
 */
import { execFileSync } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { startBackend } from '../backend/testing.ts';
import { runExpo } from '../tools/bundle.mjs';
import { spendDay } from './day.mjs';
import { checkPermissions } from './permissions.mjs';

const root = path.join(import.meta.dirname, '..');
const ENGINES = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' };
const engine = path.join(root, 'node_modules/hermes-compiler/hermesc', ENGINES[process.platform] ?? ENGINES.linux);
const output = fs.mkdtempSync(path.join(os.tmpdir(), 'lumacrest-phones-'));

/** Readable, so that an error says where it happened. */
async function build(system) {
  const folder = path.join(output, system);
  await runExpo(['export', '--platform', system, '--no-bytecode', '--no-minify', '--output-dir', folder]);
  return path.join(folder, fs.globSync('_expo/static/js/**/*.js', { cwd: folder })[0]);
}

let failures = 0;
async function check(what, run) {
  try {
    await run();
    console.log(`ok     ${what}`);
  } catch (error) {
    failures += 1;
    console.log(`FAILED ${what}\n${error.stack}`);
  }
}

const backend = await startBackend();
const bundles = Object.fromEntries(['android', 'ios'].map((system) => [system, build(system)]));
for (const [system, bundle] of Object.entries(bundles)) {
  await check(`the engine of phones takes the program for ${system}`, async () =>
    execFileSync(engine, ['-emit-binary', '-O0', '-w', '-out', path.join(output, 'program.hbc'), await bundle]),
  );
  await check(`a day with the app on ${system}`, async () =>
    spendDay({ system, bundle: await bundle, backend: backend.url }),
  );
}
await check('the packages fit together', () => runExpo(['install', '--check']));
await check('every permission has its reason', () => {
  const faults = checkPermissions();
  if (faults.length > 0) throw new Error(faults.join('\n'));
});

await backend.stop();
fs.rmSync(output, { recursive: true, force: true });
process.exit(failures > 0 ? 1 : 0);
