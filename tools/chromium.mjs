/** Finds the browser that the tests drive: the setting CHROMIUM, then PATH, then Debian's package where it may be installed. */
import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome'];

const onPath = () =>
  (process.env.PATH ?? '')
    .split(path.delimiter)
    .flatMap((folder) => NAMES.map((name) => path.join(folder, name)))
    .find((file) => fs.existsSync(file));

function installFromDebian() {
  const mayInstall = process.getuid?.() === 0 && fs.existsSync('/usr/bin/apt-get');
  if (!mayInstall) return false;
  console.log('Installing Chromium…');
  const apt = (...words) =>
    spawnSync('apt-get', words, { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
      .status === 0;
  apt('update');
  return apt('install', '-y', '--no-install-recommends', 'chromium');
}

export function findChromium() {
  if (process.env.CHROMIUM) {
    if (fs.existsSync(process.env.CHROMIUM)) return process.env.CHROMIUM;
    throw new Error(`CHROMIUM names no file: ${process.env.CHROMIUM}`);
  }
  const found = onPath() ?? (installFromDebian() ? onPath() : undefined);
  if (!found)
    throw new Error('The browser tests need Chromium. Install it, or name its program in the setting CHROMIUM.');
  return found;
}
