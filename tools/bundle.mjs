import { spawn } from 'node:child_process';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const expo = path.join(root, 'node_modules', 'expo', 'bin', 'cli');

/** Builds the app as people get it in the browser; `entry` names another program to build in its place. */
export async function bundleForWeb(folder, entry = '') {
  const env = { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', APP_ENTRY: entry };
  const program = spawn(process.execPath, [expo, 'export', '--platform', 'web', '--output-dir', path.join(root, folder)], { cwd: root, env });
  const lines = [];
  for (const stream of [program.stdout, program.stderr]) stream.on('data', (text) => lines.push(text));
  const status = await new Promise((done) => program.on('close', done));
  if (status !== 0) throw new Error(`${folder} could not be built:\n${lines.join('')}`);
}
