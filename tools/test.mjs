/** `npm test`: runs all checks and tests. `npm run check` runs only the checks, which take seconds. */
import { spawn } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { buildForBrowser } from '../e2e/build.mjs';
import { withProgress } from './progress.mjs';

const root = path.join(import.meta.dirname, '..');
/** Relative, because Windows' shell would split an absolute path at its spaces. */
const bin = (name) => path.join('node_modules', '.bin', name);
const isVerbose = Boolean(process.env.VERBOSE);
const isQuick = process.argv[2] === '--quick';
const startedAt = Date.now();
const counts = { passed: 0, failed: 0 };
/** Arguments for Jest, such as a path. It is no failure if only one of the projects has tests that match. */
const filter = process.argv.slice(2);
let testCount = 0;

/** Runs a command and collects its output, unless `isLive` lets it print directly. */
async function run(command, args, { isLive = false, env = {} } = {}) {
  const child = spawn(command, args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: isLive ? 'inherit' : ['ignore', 'pipe', 'pipe'],
    shell: process.platform === 'win32',
  });
  const chunks = [];
  for (const stream of [child.stdout, child.stderr]) stream?.on('data', (chunk) => chunks.push(chunk));
  const ok = (await new Promise((resolve) => child.on('close', resolve))) === 0;
  return { ok, output: chunks.join('') };
}

function report(name, { ok, output = '', passed = Number(ok), failed = Number(!ok) }) {
  counts.passed += passed;
  counts.failed += failed;
  if (!ok) process.stdout.write(output);
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name}`);
}

/** Runs one Jest project. A run that fails without a failed test, for example by a crash, counts as one failure. */
async function runJest(name, project, env, options = []) {
  const resultFile = path.join(os.tmpdir(), `lumacrest-${project}-${process.pid}.json`);
  const args = [
    '--selectProjects',
    project,
    '--json',
    `--outputFile=${resultFile}`,
    `--silent=${!isVerbose}`,
    ...options,
    ...(filter.length > 0 ? ['--passWithNoTests', ...filter] : []),
  ];
  const { ok, output } = await withProgress(name, run(bin('jest'), args, { isLive: isVerbose, env }));
  const results = fs.existsSync(resultFile) ? JSON.parse(fs.readFileSync(resultFile, 'utf8')) : {};
  fs.rmSync(resultFile, { force: true });
  const { numPassedTests: passed = 0, numFailedTests = 0, numRuntimeErrorTestSuites = 0 } = results;
  const failed = Math.max(numFailedTests + numRuntimeErrorTestSuites, Number(!ok));
  testCount += passed + failed;
  report(`${name}: ${passed} passed`, { ok, output: output.replace(/^PASS .*\n/gm, ''), passed, failed });
}

// The web bundles build in the background while the checks and the unit tests run.
const build =
  !isQuick &&
  buildForBrowser().then(
    () => ({ ok: true }),
    (error) => ({ ok: false, output: `${error.stack}\n` }),
  );
const checks = {
  types: run(bin('tsc'), ['--noEmit']),
  'GraphQL documents match the schema': run(process.execPath, ['tools/documents.mjs']),
  'slices, sagas, routes and templates are registered': run(process.execPath, ['tools/registrations.mjs']),
  'texts exist in every language': run(process.execPath, ['tools/texts.mjs']),
  lint: run(bin('oxlint'), ['--quiet']),
  format: run(bin('oxfmt'), ['--check', '.']).then(({ ok, output }) => ({
    ok,
    output: output.replace(/Run without.*/, 'Run `npm run format` to fix them.'),
  })),
};
for (const [name, check] of Object.entries(checks)) report(name, await check);
if (build) {
  await runJest('unit and saga tests', 'app');
  const built = await withProgress('web bundles', build);
  report('web bundles', built);
  // Each worker also runs a browser and a back end, so one worker per core would overload the machine.
  if (built.ok) await runJest('browser tests', 'browser', { SKIP_BUILD: '1' }, ['--maxWorkers=75%']);
  if (testCount === 0) report(`no test matches ${filter.join(' ')}`, { ok: false });
}

console.log(`\n${Math.round((Date.now() - startedAt) / 1000)} s`);
console.log(`${counts.passed} passed, ${counts.failed} failed`);
process.exitCode = counts.failed > 0 ? 1 : 0;
