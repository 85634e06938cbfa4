/** `npm test`: every check, one after the other, and a last line that counts them. */
import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const bin = (name) => path.join(root, 'node_modules', '.bin', name);
const run = (command, words) => spawnSync(command, words, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' }).status === 0;

const counts = { passed: 0, failed: 0 };
const count = (name, isGood) => {
  counts[isGood ? 'passed' : 'failed'] += 1;
  console.log(`${isGood ? 'ok    ' : 'FAILED'} ${name}`);
};

count('types', run(bin('tsc'), ['--noEmit']));
count('documents against the schema', run(process.execPath, ['tools/documents.mjs']));
count('lint', run(bin('oxlint'), ['--quiet']));
count('format', run(bin('oxfmt'), ['--check', '.']));

/** Runs one jest project and adds its tests to the count; a run that tells nothing has failed. */
function jest(project) {
  const report = path.join(os.tmpdir(), `lumacrest-${project}-${process.pid}.json`);
  const isGood = run(bin('jest'), ['--selectProjects', project, '--json', `--outputFile=${report}`, ...process.argv.slice(2)]);
  const results = fs.existsSync(report) ? JSON.parse(fs.readFileSync(report, 'utf8')) : { numPassedTests: 0, numFailedTests: 0 };
  fs.rmSync(report, { force: true });
  counts.passed += results.numPassedTests;
  counts.failed += results.numFailedTests + (results.numRuntimeErrorTestSuites ?? 0);
  if (!isGood && results.numFailedTests === 0 && !results.numRuntimeErrorTestSuites) counts.failed += 1;
}

jest('app');
jest('browser');

console.log(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exitCode = counts.failed > 0 ? 1 : 0;
