/** `npm run gallery`: serves the gallery of shared components until Ctrl-C. */
import { spawn } from 'node:child_process';
import path from 'node:path';

const port = process.env.PORT ?? '8090';
const expo = path.join(import.meta.dirname, '..', 'node_modules', 'expo', 'bin', 'cli');
console.log(`Gallery: http://localhost:${port}/desk`);
const env = { ...process.env, APP_ENTRY: 'gallery/index.tsx', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
spawn(process.execPath, [expo, 'start', '--port', port, '--localhost'], { stdio: 'inherit', env }).on('exit', (code) =>
  process.exit(code ?? 0),
);
