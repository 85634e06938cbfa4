/** Builds the app as people get it, once for all browser tests. SKIP_BUILD=1 takes the last build. */
import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';

const root = path.join(import.meta.dirname, '..');
export const builtApp = path.join(root, 'dist');

export default function buildApp() {
  if (process.env.SKIP_BUILD && fs.existsSync(builtApp)) return;
  const words = [path.join(root, 'node_modules', 'expo', 'bin', 'cli'), 'export', '--platform', 'web', '--output-dir', builtApp];
  const build = spawnSync(process.execPath, words, {
    cwd: root,
    encoding: 'utf8',
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  if (build.status !== 0) throw new Error(`The app could not be built:\n${build.stdout}\n${build.stderr}`);
}
