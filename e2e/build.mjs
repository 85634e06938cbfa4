/** Builds the app as people get it, and the gallery, once for all browser tests, and finds the browser. SKIP_BUILD=1 takes the last build. */
import { spawn } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { findChromium } from '../tools/chromium.mjs';

const root = path.join(import.meta.dirname, '..');
const expo = path.join(root, 'node_modules', 'expo', 'bin', 'cli');

async function build(folder, settings) {
  const output = path.join(root, folder);
  if (process.env.SKIP_BUILD && fs.existsSync(output)) return;
  const env = { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...settings };
  const program = spawn(process.execPath, [expo, 'export', '--platform', 'web', '--output-dir', output], { cwd: root, env });
  const lines = [];
  for (const stream of [program.stdout, program.stderr]) stream.on('data', (text) => lines.push(text));
  const status = await new Promise((done) => program.on('close', done));
  if (status !== 0) throw new Error(`${folder} could not be built:\n${lines.join('')}`);
}

export default async function prepare() {
  // The tests are compiled in a way that cannot import this module themselves.
  process.env.CHROMIUM = findChromium();
  await build('dist', {});
  await build('dist-gallery', { APP_ENTRY: 'gallery/index.tsx' });
}
