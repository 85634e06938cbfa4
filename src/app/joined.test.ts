import fs from 'node:fs';

const files = ['src', 'features'].flatMap((folder) =>
  fs.readdirSync(folder, { recursive: true, encoding: 'utf8' }).flatMap((file) => (/^(?!.*\.test\.).*\.tsx?$/.test(file) ? [`${folder}/${file}`] : [])),
);

/** What is left out fails without a word: a list waits for ever, a link leads nowhere, a wish is gone with the next start. */
test.each([
  ['background tasks', /static \*loop\(/, 'src/app/boot/taskClasses.ts'],
  ['kinds of change', /= (wish|fact)[(<]/, 'src/app/boot/changes.ts'],
  ['routes and links', /: FeatureNavigationModule = /, 'src/app/navigation/features.ts'],
  ['templates', /\/templates\/\w+Template\.tsx$/, 'src/app/templates'],
])('all %s have joined the app', (_what, sign, list) => {
  const lists = fs.statSync(list).isDirectory() ? fs.readdirSync(list).map((file) => `${list}/${file}`) : [list];
  const joined = lists.map((file) => fs.readFileSync(file, 'utf8')).join('\n');
  const made = files.filter((file) => sign.test(file) || sign.test(fs.readFileSync(file, 'utf8')));
  expect(made.length).toBeGreaterThan(5);
  expect(made.filter((file) => !joined.includes(`'@/${file.replace(/\.tsx?$/, '')}'`))).toEqual([]);
});
