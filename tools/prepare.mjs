/** Installs missing packages before `npm start` and `npm test`. Must run on any version of Node. */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';

const root = path.join(import.meta.dirname ?? path.dirname(new URL(import.meta.url).pathname), '..');
const marker = path.join(root, 'node_modules', '.installed');
const pinnedNode = path.join(root, 'node_modules', '.bin', 'node');

const wanted = createHash('sha256')
  .update(fs.readFileSync(path.join(root, 'package-lock.json')))
  .digest('hex');
const installed = fs.existsSync(marker) ? fs.readFileSync(marker, 'utf8') : '';

/** On Windows, npm is a batch script and needs a shell. */
const npm = (...args) =>
  spawnSync('npm', args, { cwd: root, stdio: ['ignore', 'ignore', 'inherit'], shell: process.platform === 'win32' })
    .status === 0;

if (installed !== wanted) {
  console.log('Installing packages (a minute or two the first time)…');
  const isFresh = !fs.existsSync(path.join(root, 'node_modules'));
  if (!npm(isFresh ? 'ci' : 'install', '--no-audit', '--no-fund', '--loglevel=error')) {
    console.error('The packages could not be installed: see the messages above.');
    process.exit(1);
  }
}
// The npm package `node` contains this project's version of Node. Runs its install script, if npm has skipped it.
if (
  spawnSync(pinnedNode, ['--version'], { shell: process.platform === 'win32' }).status !== 0 &&
  !npm('rebuild', 'node')
) {
  console.error('The pinned Node could not be installed. Try: npm rebuild node');
  process.exit(1);
}
fs.writeFileSync(marker, wanted);
process.exitCode =
  spawnSync(pinnedNode, [path.join(root, 'tools', 'schema.mjs')], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  }).status ?? 1;
