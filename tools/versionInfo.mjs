/** Writes the app's version, build date and changelog. Run `node tools/versionInfo.mjs` before a release. */
import { execFileSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import dayjs from 'dayjs';
import app from '../app.json' with { type: 'json' };

const root = path.join(import.meta.dirname, '..');
const git = (...args) => execFileSync('git', args, { cwd: root, encoding: 'utf8' }).split('\n').filter(Boolean);
const tags = git('tag', '--merged', 'HEAD', '--sort=-creatordate');

/**
 * For each tag, the commits since the previous tag that touch `paths`. For the first tag only the last commit, because
 * the whole history would make the app slower to load.
 */
const changelog = (...paths) =>
  tags.map((tag, index) => {
    const range = tags[index + 1] ? [`${tags[index + 1]}..${tag}`] : ['--max-count=1', tag];
    return { tag, commits: git('log', '--format=%s', ...range, '--', ...paths) };
  });

const { version } = app.expo;
const info = {
  app: version,
  // The shared code is released with the app, so it has the same version.
  core: `v${version}`,
  buildDate: dayjs().format('DD-MM-YYYY HH:mm:ss'),
  changelog: { app: changelog('features'), core: changelog('src', 'common', 'platform') },
};
fs.writeFileSync(path.join(root, 'src/app/entry/versionInfo.json'), `${JSON.stringify(info, null, 2)}\n`);
