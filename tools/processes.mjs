/** Helpers to spawn child processes and to kill them along with their descendants. */
import { spawn } from 'node:child_process';
import net from 'node:net';

const running = new Set();

/** Spawns a command in its own process group. `onLine` is called for each line of output. */
export function start(command, args, { env = {}, onLine = () => {}, onExit = () => {} } = {}) {
  const child = spawn(command, args, {
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
    detached: process.platform !== 'win32',
  });
  running.add(child);
  for (const stream of [child.stdout, child.stderr]) {
    let rest = '';
    stream.setEncoding('utf8').on('data', (text) => {
      const lines = (rest + text).split('\n');
      rest = lines.pop();
      for (const line of lines) onLine(line);
    });
  }
  child.on('exit', (code) => {
    running.delete(child);
    onExit(code);
  });
  return child;
}

export function stop(child) {
  if (child.exitCode !== null || child.signalCode !== null) return;
  try {
    if (process.platform === 'win32') child.kill();
    else process.kill(-child.pid, 'SIGTERM');
  } catch {
    // Nothing to do: the process has already ended.
  }
}

export const stopAll = () => running.forEach(stop);

export const isPortFree = (port) =>
  new Promise((answer) => {
    const probe = net.createServer();
    probe.once('error', () => answer(false));
    probe.listen(port, () => probe.close(() => answer(true)));
  });
