import { spawn } from 'node:child_process';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const expo = path.join(root, 'node_modules', 'expo', 'bin', 'cli');

/** Runs one of Expo's commands, which call nowhere, and gives what it says. `entry` names a program in place of the app. */
export async function runExpo(words, entry = '') {
  const env = { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', APP_ENTRY: entry };
  const program = spawn(process.execPath, [expo, ...words], { cwd: root, env });
  const lines = [];
  for (const stream of [program.stdout, program.stderr]) stream.on('data', (text) => lines.push(text));
  const status = await new Promise((done) => program.on('close', done));
  if (status !== 0) throw new Error(`expo ${words.join(' ')} has failed:\n${lines.join('')}`);
  return lines.join('');
}

/** Builds the app as people get it in the browser; `entry` names another program to build in its place. */
export const bundleForWeb = (folder, entry) => runExpo(['export', '--platform', 'web', '--output-dir', path.join(root, folder)], entry);
