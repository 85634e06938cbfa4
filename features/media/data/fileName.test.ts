/*
 * Checks with tables of examples how file names are sanitized and when they get an extension.
 */
import { safeFileName, withExtension } from './fileName';

// The length limit is 120 UTF-16 units, cut from the front to keep the extension: 116 + 4 for
// ".pdf". The cut splits the flower, and its leftover half is removed.
test.each([
  ['report.pdf', 'report.pdf'],
  ['Bilan été 2026 (v2).pdf', 'Bilan été 2026 (v2).pdf'],
  ['../../databases/state.db', 'state.db'],
  ['C:\\Windows\\hosts', 'hosts'],
  ['..', 'file'],
  ['.nomedia', 'nomedia'],
  ['a\u0000b\u202Egnp.exe', 'abgnp.exe'],
  ['', 'file'],
  [`${'x'.repeat(300)}.pdf`, `${'x'.repeat(116)}.pdf`],
  [`🌸${'x'.repeat(115)}.pdf`, `${'x'.repeat(115)}.pdf`],
])('makes an untrusted file name safe to save: %j becomes %j', (name, expected) => {
  expect(safeFileName(name)).toBe(expected);
});

test.each([
  ['photo', 'image/jpeg', 'photo.jpeg'],
  ['Clip v2.0 final', 'video/quicktime', 'Clip v2.0 final.mov'],
  ['drawing', 'image/svg+xml', 'drawing.svg'],
  ['photo.png', 'image/jpeg', 'photo.png'],
  ['notes', undefined, 'notes'],
])('gives a file without an extension the one of its MIME type: %j, %j becomes %j', (name, mime, expected) => {
  expect(withExtension(name, mime)).toBe(expected);
});
