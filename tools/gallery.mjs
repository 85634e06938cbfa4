/** `npm run gallery`: serves the gallery of shared components until Ctrl-C. */
import { spawn } from 'node:child_process';
import { expoCommand } from './bundle.mjs';

const port = process.env.PORT ?? '8090';
console.log(`Gallery: http://localhost:${port}/desk`);
const { args, env } = expoCommand(['start', '--port', port, '--localhost'], { APP_ENTRY: 'gallery/index.tsx' });
spawn(process.execPath, args, { stdio: 'inherit', env }).on('exit', (code) => process.exit(code ?? 0));
