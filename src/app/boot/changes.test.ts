import fs from 'node:fs';

test('every feature’s changes are known when the app starts', () => {
  const files = fs.readdirSync('features', { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('Changes.ts'));
  const imported = [...fs.readFileSync('src/app/boot/changes.ts', 'utf8').matchAll(/^import '@\/features\/(.+)';$/gm)].map(([, file]) => `${file}.ts`);
  expect(imported.sort()).toEqual(files.sort());
});
