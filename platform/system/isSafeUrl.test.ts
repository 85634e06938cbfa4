import { isSafeUrl } from './isSafeUrl';

test.each([
  ['javascript:alert(1)', false],
  [' \u0001JaVa\nscript\t:alert(1)', false],
  ['data:text/html,<script></script>', false],
  ['https://example.com/?next=javascript:', true],
  ['mailto:help@example.com', true],
])('a URL is safe to open unless it can run a script or show local data: %j is safe = %s', (url, expected) => {
  expect(isSafeUrl(url)).toBe(expected);
});
