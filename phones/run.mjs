/** `npm run phones`: builds the Android and iOS apps, and tests them without a phone. */
import { execFileSync } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { startBackend } from '../backend/testing.ts';
import { runExpo } from '../tools/bundle.mjs';
import { runSmokeTest } from './smokeTest.mjs';
import { checkPermissions } from './permissions.mjs';

const root = path.join(import.meta.dirname, '..');
const HERMESC_PATHS = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' };
const hermesc = path.join(
  root,
  'node_modules/hermes-compiler/hermesc',
  HERMESC_PATHS[process.platform] ?? HERMESC_PATHS.linux,
);
const NAMES = { android: 'Android', ios: 'iOS' };
const output = fs.mkdtempSync(path.join(os.tmpdir(), 'lumacrest-phones-'));

/** Builds an unminified bundle, so that stack traces are readable. */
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
  await check(`Hermes compiles the ${NAMES[system]} bundle`, async () =>
    execFileSync(hermesc, ['-emit-binary', '-O0', '-w', '-out', path.join(output, 'bundle.hbc'), await bundle]),
  );
  await check(`the ${NAMES[system]} bundle passes the smoke test`, async () =>
    runSmokeTest({ system, bundle: await bundle, backend: backend.url }),
  );
}
await check('package versions match the Expo SDK', () => runExpo(['install', '--check']));
await check('every Android permission has a documented reason', async () => {
  const faults = await checkPermissions();
  if (faults.length > 0) throw new Error(faults.join('\n'));
});

await backend.stop();
fs.rmSync(output, { recursive: true, force: true });
process.exit(failures > 0 ? 1 : 0);
