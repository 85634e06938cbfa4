/** jest.setup.js mocks `files`; this test needs the real module. */
const { files, uniqueFile } = jest.requireActual<typeof import('./files')>('./files');

const mockTaken = ['report.pdf', 'report (2).pdf'];
jest.mock('expo-file-system', () => ({
  Paths: { extname: jest.requireActual('node:path').extname },
  File: function (this: object, ...uris: string[]) {
    const name = uris.at(-1)!.split('/').at(-1)!;
    // Android knows a type only for names with these characters.
    const type = /^[\w.()%-]+\.png$/.test(name) ? 'image/png' : null;
    Object.assign(this, { name, type, exists: mockTaken.includes(name) });
  },
}));

test.each([
  ['report.pdf', 'report (3).pdf'],
  ["L'équipe & moi, été.jpg", 'L_équipe _ moi_ été.jpg'],
])('a saved file gets a safe name that is not taken yet: %s becomes %s', (wanted, kept) => {
  expect(uniqueFile(wanted).name).toBe(kept);
});

test('a file has a type whatever its name', async () => {
  expect(await files.typeOf("file:///documents/1 L'équipe.png")).toBe('image/png');
});
