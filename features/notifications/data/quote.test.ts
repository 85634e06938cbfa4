/*
 * Checks that quotations within a quotation get marks that differ from the outer ones.
 */
import { quote } from './quote';

test.each([
  ['“{words}”', '“Gone.” I want to be a rose.', '“‘Gone.’ I want to be a rose.”'],
  ['« {words} »', '« Partie. » Je veux être une rose.', '« “Partie.” Je veux être une rose. »'],
  ['« {words} »', '“Gone.” I want to be a rose.', '« “Gone.” I want to be a rose. »'],
])('in %s, what is quoted by the one who is quoted has marks of its own', (marks, words, quotation) => {
  // Ignores the key and fills the row's pattern, whose first character tells `quote` which marks
  // to use.
  const t = (_key: string, values?: Record<string, unknown>) => marks.replace('{words}', String(values?.words));
  expect(quote(t, words)).toBe(quotation);
});
