/** jest.setup.js mocks `files`; this test needs the real module. */
const { uniqueFile } = jest.requireActual<typeof import('./files')>('./files');

const mockTaken = ['report.pdf', 'report (2).pdf'];
jest.mock('expo-file-system', () => ({
  Paths: {},
  File: function (this: object, _folder: unknown, name: string) {
    Object.assign(this, { name, exists: mockTaken.includes(name) });
  },
}));

test.each([
  ['report.pdf', 'report (3).pdf'],
  ["L'équipe & moi, été.jpg", 'L_équipe _ moi_ été.jpg'],
])('a saved file gets a safe name that is not taken yet: %s becomes %s', (wanted, kept) => {
  expect(uniqueFile(wanted).name).toBe(kept);
});
