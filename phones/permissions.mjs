/**
 * What the app may do on Android, and why. `checkPermissions` makes the project as a build would and holds what it asks for,
 * with what its packages add, against this list: a new package must not bring a permission unseen.
 */
import { spawnSync } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';

const REASONS = {
  ACCESS_NETWORK_STATE: 'tells whether there is a network',
  CAMERA: 'pictures for messages and profiles, taken in the app',
  INTERNET: 'everything that comes from the back end',
  MODIFY_AUDIO_SETTINGS: 'voice messages play aloud or at the ear',
  READ_EXTERNAL_STORAGE: 'Android 12 and older: the newest pictures beside the camera',
  READ_MEDIA_IMAGES: 'the newest pictures beside the camera',
  READ_MEDIA_VISUAL_USER_SELECTED: 'the same for whoever shows the app some of their pictures only',
  RECORD_AUDIO: 'voice messages',
  VIBRATE: 'a short knock when a message is held',
  WAKE_LOCK: 'the download library declares it, and the push service needs it to receive pushes',
  WRITE_EXTERNAL_STORAGE: 'Android 12 and older: pictures that are saved to the gallery; 9 and older: downloads',
};

const root = path.join(import.meta.dirname, '..');
const readPermissions = (file) =>
  [
    ...fs
      .readFileSync(file, 'utf8')
      .matchAll(/<uses-permission[^>]*android:name="android\.permission\.(\w+)"([^>]*)>/g),
  ].map(([, name, rest]) => ({
    name,
    isRemoved: rest.includes('tools:node="remove"'),
  }));

/** The project for Android Studio, made in a folder that goes away. */
function readProject() {
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'lumacrest-'));
  try {
    for (const name of ['app.json', 'package.json', 'assets', 'tools'])
      fs.cpSync(path.join(root, name), path.join(folder, name), { recursive: true });
    fs.symlinkSync(path.join(root, 'node_modules'), path.join(folder, 'node_modules'));
    const words = [path.join(folder, 'node_modules/expo/bin/cli'), 'prebuild', '--platform', 'android', '--no-install'];
    const env = { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
    const { status, stdout, stderr } = spawnSync(process.execPath, words, { cwd: folder, env, encoding: 'utf8' });
    if (status !== 0) throw new Error(`The Android project could not be made:\n${stdout}${stderr}`);
    return readPermissions(path.join(folder, 'android/app/src/main/AndroidManifest.xml'));
  } finally {
    fs.rmSync(folder, { recursive: true, force: true });
  }
}

/** What packages ask for is added to it when the app is built. */
function readPackages() {
  const { dependencies } = JSON.parse(fs.readFileSync(path.join(root, 'package.json'), 'utf8'));
  const files = Object.keys(dependencies).map((name) =>
    path.join(root, 'node_modules', name, 'android/src/main/AndroidManifest.xml'),
  );
  return files.filter((file) => fs.existsSync(file)).flatMap(readPermissions);
}

/** Gives what is wrong: permissions without a reason, and reasons without a permission. */
export function checkPermissions() {
  const project = readProject();
  const removed = new Set(project.filter(({ isRemoved }) => isRemoved).map(({ name }) => name));
  const asked = new Set([...project, ...readPackages()].map(({ name }) => name).filter((name) => !removed.has(name)));
  const unexplained = [...asked]
    .filter((name) => !Object.hasOwn(REASONS, name))
    .map((name) => `Android is asked for ${name}, and nobody says why.`);
  const unused = Object.keys(REASONS)
    .filter((name) => !asked.has(name))
    .map((name) => `${name} is explained, and nobody asks for it.`);
  return [...unexplained, ...unused];
}
