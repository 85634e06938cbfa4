import { spawn } from 'node:child_process';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
const expo = path.join(root, 'node_modules', 'expo', 'bin', 'cli');

/** Runs an Expo CLI command offline and returns its output. `entry` replaces the app's entry point. */
export async function runExpo(args, entry = '', settings = {}) {
  const env = {
    ...process.env,
    ...settings,
    CI: '1',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    APP_ENTRY: entry,
    // The shell may still contain the settings of a release build. Tests must not run against those servers.
    EXPO_PUBLIC_ENVIRONMENT: '',
  };
  const child = spawn(process.execPath, [expo, ...args], { cwd: root, env });
  const lines = [];
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => lines.push(text));
  const status = await new Promise((done) => child.on('close', done));
  if (status !== 0) throw new Error(`expo ${args.join(' ')} failed:\n${lines.join('')}`);
  return lines.join('');
}

/** Without live bindings, the web app is smaller and faster. But importers do not see changes of an `export let`. */
const FOR_WEB = { EXPO_UNSTABLE_LIVE_BINDINGS: '0' };

/** Builds the production web bundle. `entry` replaces the app's entry point. */
export const bundleForWeb = (folder, entry) =>
  runExpo(['export', '--platform', 'web', '--output-dir', path.join(root, folder)], entry, FOR_WEB);
