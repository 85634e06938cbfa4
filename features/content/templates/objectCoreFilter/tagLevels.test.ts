/*
 * Checks the rules for selecting tags in a hierarchy, using two countries and three cities. The
 * helpers look up a tag by title in the current parameters and press it, as the filter page does,
 * and each press returns new parameters for the next step.
 */
import type { Tag } from '@/features/people/data/tagsRef';
import type { FilterParams } from './tagFilter';
import { isLevelModified, resetLevel, tagsOfLevel, toggleLevelTag } from './tagLevels';

const LEVELS = ['1', '2'];
const tag = (tagId: string, title: string, clusterDeepness: string, parentTagIds: string[] = []) =>
  ({ tagId, title, clusterDeepness, parentTagIds }) as unknown as Tag;
/**
 * Keyed by tag id, the shape in which `tagsOfLevel` and the other functions look up tags.
 */
const TAGS = Object.fromEntries(
  [
    tag('10', 'France', '1'),
    tag('11', 'Spain', '1'),
    tag('20', 'Paris', '2', ['10']),
    tag('21', 'Lyon', '2', ['10']),
    tag('22', 'Madrid', '2', ['11']),
  ].map((each) => [each.tagId, each]),
);
const find = (params: FilterParams, level: number, title: string) =>
  tagsOfLevel(params, TAGS, LEVELS, level).find((each) => each.tag.title === title)!;
/**
 * Looks the tag up afresh in `params`, because `toggleLevelTag` relies on the selection flags
 * computed for those parameters.
 */
const press = (params: FilterParams, level: number, title: string) =>
  toggleLevelTag(params, TAGS, LEVELS, find(params, level, title));
const cities = (params: FilterParams) =>
  tagsOfLevel(params, TAGS, LEVELS, 1).flatMap(({ tag: { title }, isSelected }) => (isSelected ? [title] : []));

test('in the tag filter, selecting a country selects its cities, and one city can be deselected and selected again', () => {
  const france = press({ search: 'x' }, 0, 'France');
  expect([cities(france), find(france, 1, 'Paris').description]).toEqual([['Paris', 'Lyon'], 'France']);
  const withoutLyon = press(france, 1, 'Lyon');
  // France (10) stays chosen and Lyon (21) is excluded, so only Paris is left. The exclusion is
  // what makes the city level count as modified.
  expect([cities(withoutLyon), withoutLyon.excludeTagIds, isLevelModified(withoutLyon, TAGS, LEVELS, 1)]).toEqual([
    ['Paris'],
    ['21'],
    true,
  ]);
  // Lifting the last exclusion drops the `excludeTagIds` key, so the result equals the earlier
  // parameters exactly.
  expect(press(withoutLyon, 1, 'Lyon')).toEqual(france);
  // Lyon is no longer excluded after France is deselected, or after the cities are reset.
  expect(press(withoutLyon, 0, 'France')).toEqual({ search: 'x' });
  expect(resetLevel(withoutLyon, TAGS, LEVELS, 1)).toEqual(france);
});

test('selecting countries and cities does not change the tags selected in other filters', () => {
  // Tag 99 is not in `TAGS`, so its entry is not taken for this filter's, and Spain starts a
  // second entry.
  const other = { tagMultipleIntersectIds: [{ tagIds: ['99'] }] };
  const both = press(press(other, 0, 'Spain'), 1, 'Paris');
  // Paris belongs to France, not Spain, so it is added as a choice of its own beside 11.
  expect(both.tagMultipleIntersectIds).toEqual([{ tagIds: ['99'] }, { tagIds: ['11', '20'] }]);
  expect(resetLevel(both, TAGS, LEVELS, 0).tagMultipleIntersectIds).toEqual([{ tagIds: ['99'] }, { tagIds: ['20'] }]);
});
