/** `npm start`: runs the development back end and the app's bundler until Ctrl-C. */
import { once } from 'node:events';
import fs from 'node:fs';
import path from 'node:path';
import { expoCommand } from './bundle.mjs';
import { withProgress } from './progress.mjs';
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
// Killing `npm start` ends only npm and its shell. So this script ends itself once the shell is gone.
const shell = process.ppid;
if (process.env.npm_lifecycle_event === 'start') setInterval(() => process.ppid === shell || end(), 500);

/** Starts a Node script; `onExit` gets the last lines of its output. */
function run(args, env, onExit) {
  const lastLines = [];
  return start(process.execPath, args, {
    env,
    onLine(line) {
      lastLines.push(line);
      if (lastLines.length > 30) lastLines.shift();
      // The development back end prints mails instead of sending them.
      if (line.startsWith('Mail to')) console.log(line);
      else log(line);
    },
    onExit: () => onExit(lastLines.join('\n')),
  });
}

let backend;
function startBackend() {
  const started = run([path.join(root, 'backend', 'main.ts')], { BACKEND_PORT: String(backendPort) }, (output) => {
    if (backend !== started) return;
    backend = undefined;
    console.error(`The back end has exited. It restarts when one of its files changes.\n${output}`);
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

let [watchers, debounce, restarts] = [[], undefined, Promise.resolve()];
/** Watches each folder separately, because a recursive watch loses files that an editor replaces when saving. */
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
    clearTimeout(debounce);
    debounce = setTimeout(restart, 100);
  };
  // On Windows, deleting a watched folder causes an error. The error restarts the back end, like any other change.
  watchers = folders.map(({ parentPath, name }) => fs.watch(path.join(parentPath, name), wait).on('error', wait));
}

startBackend();
watchBackend();
// By default, only this computer can open the app. If BACKEND_URL is set, phones in the same network can, too.
const host = process.env.BACKEND_URL ? 'lan' : 'localhost';
const bundler = expoCommand(['start', '--port', String(port), '--host', host], {
  // Bundles all screens at the start. Bundling a screen only when the user opens it could take too long.
  EXPO_NO_METRO_LAZY: '1',
  EXPO_PUBLIC_BACKEND_URL: process.env.BACKEND_URL ?? `http://localhost:${backendPort}`,
});
run(bundler.args, bundler.env, (output) => end(`The bundler has exited:\n${output}`));

/** Polls a URL until it responds. */
async function untilReady(url) {
  for (;;) {
    const page = await fetch(url).catch(() => undefined);
    if (page?.ok) return page.text();
    await new Promise((done) => setTimeout(done, 200));
  }
}

/** Requests the page and its script once, so that the app is bundled before the user opens it. */
async function warmUp(url) {
  const script = /<script src="([^"]+)"/.exec(await untilReady(url))?.[1];
  if (script) await untilReady(new URL(script.replaceAll('&amp;', '&'), url));
}

const url = `http://localhost:${port}`;
await withProgress('bundling the app (a minute or two the first time)', warmUp(url));

console.log(`
  Lumacrest is ready:  ${url}

  Sign in as   adviser@example.com, trainer@example.com, expert@example.com, admin@example.com or developer@example.com
  Password     ${process.env.DEMO_PASSWORD ?? 'Lumacrest1!'}

  Press Ctrl-C to stop.
`);
