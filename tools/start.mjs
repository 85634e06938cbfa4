/** `npm start`: the development back end and the app, until Ctrl-C. */
import { once } from 'node:events';
import fs from 'node:fs';
import path from 'node:path';
import { isPortFree, start, stop, stopAll } from './processes.mjs';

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

/** Runs a program of the development; `onExit` gets the last lines that it has said. */
function run(words, env, onExit) {
  const lastLines = [];
  return start(process.execPath, words, {
    env,
    onLine(line) {
      lastLines.push(line);
      if (lastLines.length > 30) lastLines.shift();
      // Mails to users go here.
      if (line.startsWith('Mail to')) console.log(line);
      else log(line);
    },
    onExit: () => onExit(lastLines.join('\n')),
  });
}

let backend;
function startBackend() {
  const started = run([path.join(root, 'backend', 'main.ts')], { BACKEND_PORT: String(backendPort) }, (words) => {
    if (backend !== started) return;
    backend = undefined;
    console.error(`The back end has ended. It starts again when one of its files changes.\n${words}`);
  });
  backend = started;
}
async function restartBackend() {
  const former = backend;
  backend = undefined;
  if (former) {
    stop(former);
    await once(former, 'exit');
  }
  startBackend();
}

let [watchers, pause, restarts] = [[], undefined, Promise.resolve()];
/**
 * Each folder by itself: many editors put a new file in the place of the one that they save, and a watch over a whole tree,
 * such as Node's own `--watch-path`, sees nothing of that file from then on.
 */
function watchBackend() {
  for (const watcher of watchers) watcher.close();
  const folders = fs
    .globSync('{backend,schema}{,/**}', { cwd: root, withFileTypes: true })
    .filter((file) => file.isDirectory());
  const restart = () => {
    watchBackend();
    restarts = restarts.then(restartBackend);
  };
  const wait = () => {
    clearTimeout(pause);
    pause = setTimeout(restart, 100);
  };
  // On Windows a watch fails when its folder is deleted.
  watchers = folders.map(({ parentPath, name }) => fs.watch(path.join(parentPath, name), wait).on('error', wait));
}

startBackend();
watchBackend();
// Like the back end, the bundler listens on loopback unless BACKEND_URL opens both to the network.
run(
  [
    path.join(root, 'node_modules', 'expo', 'bin', 'cli'),
    'start',
    '--port',
    String(port),
    '--host',
    process.env.BACKEND_URL ? 'lan' : 'localhost',
  ],
  { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_PUBLIC_BACKEND_URL: `http://localhost:${backendPort}` },
  (words) => end(`The app has ended:\n${words}`),
);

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
