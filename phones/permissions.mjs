/** Checks that `REASONS` lists every Android permission of the app, so that no package can add one unnoticed. */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { runExpo } from '../tools/bundle.mjs';

const REASONS = {
  ACCESS_NETWORK_STATE: 'detecting whether the device is offline',
  CAMERA: 'taking photos for messages and profiles',
  INTERNET: 'all network requests',
  MODIFY_AUDIO_SETTINGS: 'playing voice messages on the speaker or earpiece',
  READ_EXTERNAL_STORAGE: 'Android 12 and older: recent photos on the camera screen',
  READ_MEDIA_IMAGES: 'recent photos on the camera screen',
  READ_MEDIA_VISUAL_USER_SELECTED: 'recent photos, when the user grants access to selected photos only',
  RECORD_AUDIO: 'recording voice messages',
  VIBRATE: 'haptic feedback, e.g. on a long press of a message',
  WAKE_LOCK: 'the download library declares it, and the push service needs it to receive notifications',
  WRITE_EXTERNAL_STORAGE: 'Android 12 and older: saving images to the photo library; 9 and older: downloads',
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

/** Runs `expo prebuild` in a temporary folder and returns the permissions in the Android manifest. */
async function readProject() {
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'lumacrest-'));
  try {
    for (const name of ['app.json', 'package.json', 'assets', 'tools'])
      fs.cpSync(path.join(root, name), path.join(folder, name), { recursive: true });
    fs.symlinkSync(path.join(root, 'node_modules'), path.join(folder, 'node_modules'));
    await runExpo(['prebuild', folder, '--platform', 'android', '--no-install']);
    return readPermissions(path.join(folder, 'android/app/src/main/AndroidManifest.xml'));
  } finally {
    fs.rmSync(folder, { recursive: true, force: true });
  }
}

/** Returns the permissions declared by dependencies, which the build merges into the app's manifest. */
function readPackages() {
  const { dependencies } = JSON.parse(fs.readFileSync(path.join(root, 'package.json'), 'utf8'));
  const files = Object.keys(dependencies).map((name) =>
    path.join(root, 'node_modules', name, 'android/src/main/AndroidManifest.xml'),
  );
  return files.filter((file) => fs.existsSync(file)).flatMap(readPermissions);
}

/** Returns an error for each requested permission that is not in `REASONS`, and for each unnecessary entry there. */
export async function checkPermissions() {
  const project = await readProject();
  const removed = new Set(project.filter(({ isRemoved }) => isRemoved).map(({ name }) => name));
  const asked = new Set([...project, ...readPackages()].map(({ name }) => name).filter((name) => !removed.has(name)));
  const unexplained = [...asked]
    .filter((name) => !Object.hasOwn(REASONS, name))
    .map((name) => `${name} is requested but has no entry in REASONS.`);
  const unused = Object.keys(REASONS)
    .filter((name) => !asked.has(name))
    .map((name) => `${name} is listed in REASONS but is not requested.`);
  return [...unexplained, ...unused];
}
