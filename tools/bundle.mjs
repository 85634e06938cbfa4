import { spawn } from 'node:child_process';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const expo = path.join(root, 'node_modules', 'expo', 'bin', 'cli');

/** Runs one of Expo's commands, which call nowhere, and gives what it says. `entry` names a program in place of the app. */
export async function runExpo(words, entry = '', settings = {}) {
  const env = { ...process.env, ...settings, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', APP_ENTRY: entry };
  const program = spawn(process.execPath, [expo, ...words], { cwd: root, env });
  const lines = [];
  for (const stream of [program.stdout, program.stderr]) stream.on('data', (text) => lines.push(text));
  const status = await new Promise((done) => program.on('close', done));
  if (status !== 0) throw new Error(`expo ${words.join(' ')} has failed:\n${lines.join('')}`);
  return lines.join('');
}

/**
 * Without "live bindings" a module that is imported whole or by its default runs when it is first used, as others do: that takes
 * an eighth off the script, and more off its time to the first screen. An exported `let` then never changes for those who import
 * it: the linter refuses one in our code, and of the packages only one for phones has it.
 */
const FOR_WEB = { EXPO_UNSTABLE_LIVE_BINDINGS: '0' };

/** Builds the app as people get it in the browser; `entry` names another program to build in its place. */
export const bundleForWeb = (folder, entry) =>
  runExpo(['export', '--platform', 'web', '--output-dir', path.join(root, folder)], entry, FOR_WEB);
