/** `npm start`: the development back end and the app, until Ctrl-C. */
import path from 'node:path';
import { isPortFree, start, stopAll } from './processes.mjs';

const root = path.join(import.meta.dirname, '..');
const port = Number(process.env.PORT ?? 8080);
const backendPort = Number(process.env.BACKEND_PORT ?? 4000);
const log = process.env.VERBOSE ? console.log : () => {};

function end(message) {
  if (message) console.error(message);
  stopAll();
  process.exit(message ? 1 : 0);
}

for (const [name, wanted] of Object.entries({ PORT: port, BACKEND_PORT: backendPort }))
  if (!(await isPortFree(wanted))) end(`Port ${wanted} is in use. Choose another one: ${name}=${wanted + 1} npm start`);

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => end());
// Whoever ends `npm start` by its process id ends npm and its shell, which tells nobody.
const shell = process.ppid;
if (process.env.npm_lifecycle_event === 'start') setInterval(() => process.ppid === shell || end(), 500);

const lastLines = [];
const remember = (line) => {
  lastLines.push(line);
  if (lastLines.length > 30) lastLines.shift();
  // Mails to users go here.
  if (line.startsWith('Mail to')) console.log(line);
  else log(line);
};
const program = (what, words, options) =>
  start(process.execPath, words, { ...options, onExit: () => end(`${what} has ended:\n${lastLines.join('\n')}`), onLine: remember });

program(
  'The back end',
  ['--watch-path', path.join(root, 'backend'), '--watch-path', path.join(root, 'schema'), '--watch-preserve-output', path.join(root, 'backend', 'main.ts')],
  { env: { BACKEND_PORT: String(backendPort) } },
);
program('The app', [path.join(root, 'node_modules', 'expo', 'bin', 'cli'), 'start', '--port', String(port)], {
  env: { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_PUBLIC_BACKEND_URL: `http://localhost:${backendPort}` },
});

/** Asks until something answers: the first answer also has the app bundled, so that the page opens at once. */
async function untilReady(address) {
  for (;;) {
    const page = await fetch(address).catch(() => undefined);
    if (page?.ok) return page.text();
    await new Promise((done) => setTimeout(done, 200));
  }
}

const address = `http://localhost:${port}`;
const page = await untilReady(address);
const script = /<script src="([^"]+)"/.exec(page)?.[1];
if (script) await untilReady(new URL(script.replaceAll('&amp;', '&'), address));

console.log(`
  Lumacrest is ready:  ${address}

  Sign in as   adviser@example.com, trainer@example.com, expert@example.com, admin@example.com or developer@example.com
  Password     ${process.env.DEMO_PASSWORD ?? 'Lumacrest1!'}

  Ctrl-C ends it.
`);
