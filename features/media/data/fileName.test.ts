import { safeFileName } from './fileName';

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
])('makes an untrusted file name safe to save: %j becomes %j', (name, expected) => {
  expect(safeFileName(name)).toBe(expected);
});
