import { fileSize } from './fileSize';

test.each([
  [2_500_000, '2.50 size_unit'],
  ['1000000', '1.00 size_unit'],
  [500, '0.00 size_unit'],
  [0, '0.00 size_unit'],
  [null, ''],
])('a file size is shown in megabytes, or left out if unknown: %p bytes as %p', (bytes, text) =>
  expect(fileSize((key) => key, bytes)).toBe(text),
);
