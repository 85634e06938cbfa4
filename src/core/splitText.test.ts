import { splitText } from './splitText';

test.each([
  ['Opéra.pdf', -4, ['Opéra', '.pdf']],
  ['a.c', -8, ['', 'a.c']],
  ['Hello', 9, ['Hello', '']],
  ['rose 🌸.pdf', -5, ['rose ', '🌸.pdf']],
  ['rose 🌸.pdf', 6, ['rose ', '🌸.pdf']],
  ['👩‍👩‍👧‍👦👍🏽', 11, ['👩‍👩‍👧‍👦', '👍🏽']],
  ['👩‍👩‍👧‍👦👍🏽', -2, ['👩‍👩‍👧‍👦', '👍🏽']],
  ['🇫🇷🇩🇪', 6, ['🇫🇷', '🇩🇪']],
  ['1️⃣2️⃣', 5, ['1️⃣', '2️⃣']],
  ['ete\u0301', 3, ['et', 'e\u0301']],
])('splits a text only between characters: %j at %i', (text, index, parts) => {
  expect(splitText(text, index)).toEqual(parts);
});
