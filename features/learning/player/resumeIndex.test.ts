import { resumeIndex } from './resumeIndex';

test.each([
  ['the first unread page', [1, 1, 0], 3],
  ['a quiz that was viewed but not finished', [1, 1, 1, 0], 3],
  ['the cover if all pages are read', [1, 1, 1, 1], 0],
])('a reopened lesson resumes where the user left off: %s', (_place, reads, place) => {
  const pages = reads.map((read, index) => ({
    pageId: String(index),
    index,
    lang: 'en',
    langId: 2,
    me: { read },
    data: { template: '', data: {} },
  }));
  expect(resumeIndex(pages, (each) => each === 3)).toBe(place);
});
