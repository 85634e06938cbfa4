/** Other tests have a stand-in for it. */
const { freeFile } = jest.requireActual<typeof import('./files')>('./files');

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
])('%s is kept as %s', (wanted, kept) => {
  expect(freeFile(wanted).name).toBe(kept);
});
