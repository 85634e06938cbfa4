import { parseRichText } from './richText';

const user = (userId: string, firstName: string, lastName: string) => ({ userId, profile: { firstName, lastName } });
const users = [
  user('5', 'Ann', 'Lee'),
  user('6', 'J.R.', 'Lee'),
  user('7', 'Ann', 'Leeds'),
  user('9', 'İrem', 'Kaya'),
  { userId: '8', profile: null },
];

/** Prints a link as <url>, a mention as [user id: text] and plain text as (text). */
const parse = (text: string) =>
  parseRichText(text, users)
    .map((part) =>
      part.type === 'mention'
        ? `[${part.data.userId}: ${part.value}]`
        : part.type === 'url'
          ? `<${part.value}>`
          : `(${part.value})`,
    )
    .join('');

test.each([
  ['', '()'],
  ['3.14', '<3.14>'],
  ['a.bc', '<a.bc>'],
  ['a.b', '(a.b)'],
  ['file.txt.', '<file.txt.>'],
  ['see file.txt', '(see file.txt)'],
  ['https://example.com/a?b=c#d', '<https://example.com/a?b=c#d>'],
  ['ann@example.com', '(ann@example.com)'],
  ['é.txt', '(é.txt)'],
  ['file.txt/@AnnLee', '<file.txt/@AnnLee>'],
  ['hi @ann lee and @Ann Lee!', '(hi )[5: @ann lee]( and )[5: @Ann Lee](!)'],
  ['@Ann Lee', '[5: @Ann Lee]'],
  ['@Ann Leeds', '[5: @Ann Lee](ds)'],
  ['ask @İrem Kaya, please', '(ask )[9: @İrem Kaya](, please)'],
  ['@J.R. Lee, not @JxRx Lee', '[6: @J.R. Lee](, not @JxRx Lee)'],
])('splits message text into plain text, links and mentions: "%s" gives %s', (text, parts) => {
  expect(parse(text)).toBe(parts);
});

/** These inputs would hang a regular expression with catastrophic backtracking. */
test.each(['a.', '@Ann Le', '@', 'a./', 'https://a.', '.', '-'])(
  'parses very long repetitive text without hanging: "%s" repeated 100,000 times',
  (piece) => {
    for (const end of ['', ' ', '.', '@']) {
      const text = piece.repeat(100_000) + end;
      expect(parseRichText(text, users).reduce((length, part) => length + part.value.length, 0)).toBe(text.length);
    }
  },
);
