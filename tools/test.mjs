/**
 * `npm test`: every check, and a last line that counts them. What the browser tests need is built beside the others.
 * `npm run check` stops before those that take minutes.
 */
import { spawn } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { buildForBrowser } from '../e2e/build.mjs';

const root = path.join(import.meta.dirname, '..');
const bin = (name) => path.join(root, 'node_modules', '.bin', name);
const since = Date.now();
const counts = { passed: 0, failed: 0 };

/** Runs a program to its end; `isHeld` keeps what it says until then. */
async function run(command, words, { isHeld = false, env = {} } = {}) {
  const program = spawn(command, words, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: isHeld ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    shell: process.platform === 'win32',
  });
  const lines = [];
  for (const stream of [program.stdout, program.stderr]) stream?.on('data', (text) => lines.push(text));
  const isGood = (await new Promise((done) => program.on('close', done))) === 0;
  return { isGood, text: lines.join('') };
}

function count(name, isGood, text = '') {
  counts[isGood ? 'passed' : 'failed'] += 1;
  if (!isGood) process.stdout.write(text);
  console.log(`${isGood ? 'ok    ' : 'FAILED'} ${name}`);
}

/** Runs one jest project and adds its tests to the count; a run that tells nothing has failed. */
async function jest(project, env) {
  const report = path.join(os.tmpdir(), `lumacrest-${project}-${process.pid}.json`);
  const { isGood } = await run(
    bin('jest'),
    ['--selectProjects', project, '--json', `--outputFile=${report}`, ...process.argv.slice(2)],
    { env },
  );
  const results = fs.existsSync(report)
    ? JSON.parse(fs.readFileSync(report, 'utf8'))
    : { numPassedTests: 0, numFailedTests: 0 };
  fs.rmSync(report, { force: true });
  counts.passed += results.numPassedTests;
  counts.failed += results.numFailedTests + (results.numRuntimeErrorTestSuites ?? 0);
  if (!isGood && results.numFailedTests === 0 && !results.numRuntimeErrorTestSuites) counts.failed += 1;
}

const isQuick = process.argv[2] === '--quick';
const build =
  !isQuick &&
  buildForBrowser().then(
    () => ({ isGood: true }),
    (error) => ({ isGood: false, text: `${error.stack}\n` }),
  );
const quick = {
  types: run(bin('tsc'), ['--noEmit'], { isHeld: true }),
  'documents against the schema': run(process.execPath, ['tools/documents.mjs'], { isHeld: true }),
  'what features bring has joined': run(process.execPath, ['tools/joined.mjs'], { isHeld: true }),
  'texts in every language': run(process.execPath, ['tools/texts.mjs'], { isHeld: true }),
  lint: run(bin('oxlint'), ['--quiet'], { isHeld: true }),
  format: run(bin('oxfmt'), ['--check', '.'], { isHeld: true }),
};
for (const [name, check] of Object.entries(quick)) {
  const { isGood, text } = await check;
  // What the formatter advises itself is an option of its own program.
  count(name, isGood, name === 'format' ? text.replace(/Run without.*/, '`npm run format` mends them.') : text);
}
if (build) {
  await jest('app');
  const { isGood, text } = await build;
  count('the programs for the browser', isGood, text);
  if (isGood) await jest('browser', { SKIP_BUILD: '1' });
}

console.log(`\n${Math.round((Date.now() - since) / 1000)} s`);
console.log(`${counts.passed} passed, ${counts.failed} failed`);
process.exitCode = counts.failed > 0 ? 1 : 0;
