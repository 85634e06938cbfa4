import { splitAroundMatch } from './splitAroundMatch';

const LONG = '口紅の新しい色についての説明です。'.repeat(4);

test.each([
  ['Hello World', 'wor', ['Hello ', 'Wor', 'ld']],
  ['Hello', '(', ['Hello', '', '']],
  ['İİİİ see the lipstick', 'lipstick', ['İİİİ see the ', 'lipstick', '']],
  [
    `${'We saw it at the fair. '.repeat(4)}Lipstick`,
    'lipstick',
    ['… it at the fair. We saw it at the fair. ', 'Lipstick', ''],
  ],
  [`${LONG}Lipstick`, 'lipstick', [`…${LONG.slice(-40)}`, 'Lipstick', '']],
])('a search result starts at most 40 characters before the match: %j, %j', (text, search, parts) => {
  expect(splitAroundMatch(text, search)).toEqual(parts);
});
