import { spawn } from 'node:child_process';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');

/** The Node arguments and the environment of an Expo CLI command. `APP_ENTRY` replaces the app's entry point. */
export const expoCommand = (args, env = {}) => ({
  args: [path.join(root, 'node_modules', 'expo', 'bin', 'cli'), ...args],
  env: {
    ...process.env,
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    APP_ENTRY: '',
    // Use the development settings, even if the shell still contains those of a release build.
    EXPO_PUBLIC_ENVIRONMENT: '',
    ...env,
  },
});

/** Runs an Expo CLI command to its end and returns its output. */
export async function runExpo(args, settings) {
  const command = expoCommand(args, { ...settings, CI: '1' });
  const child = spawn(process.execPath, command.args, { cwd: root, env: command.env });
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
  runExpo(['export', '--platform', 'web', '--output-dir', path.join(root, folder)], { ...FOR_WEB, APP_ENTRY: entry });
