/*
 * Checks the tag helpers with small tables of cases. The chain cases run the real meTags reducer
 * and chain selector, so they also cover how a stored selection becomes the levels that isComplete
 * and isChildless read.
 */
import { initialState as noMeTags, reducer, actions as meTags } from '@/features/people/data/meTags';
import { createTagChainSelector } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';
import { isChildless, isComplete, isLocked, NO_BACKGROUND, nextBackground, sortById, visibleTags } from './tagChoice';

const tag = (tagId: string, clusterId: string, parentTagId?: string): Tag => ({
  tagId,
  clusterId,
  parentTagId,
  title: `tag ${tagId}`,
});
const ids = (tags: readonly Tag[]) => tags.map(({ tagId }) => tagId).join(' ');

const france = tag('1', 'country');
const spain = tag('2', 'country');
const paris = tag('3', 'city', '1');
const lyon = tag('4', 'city', '1');
const madrid = tag('5', 'city', '2');
/**
 * Madrid is left out of the loaded tags. Spain therefore counts as a country without cities,
 * although a tag with Spain as its parent exists.
 */
const tagsRef = { tags: Object.fromEntries([france, spain, paris, lyon].map((one) => [one.tagId, one])), byFilter: {} };

/** Returns the state of the country and city selectors after the given tags were chosen. */
function chain(...chosen: readonly Tag[]) {
  // Replays the choices in order from the initial state, as if the user had made them one after
  // the other.
  const selected = chosen.reduce((state, one) => reducer(state, meTags.addTag(one)), noMeTags);
  return createTagChainSelector('country', 2)({ meTags: selected, tagsRef });
}

// Each expected string describes one level as "offered ids → shown id", with "-" for no shown tag.
// Without a country there is just one string, because the second level does not exist yet.
test.each([
  ['without a country, there is no city selector', chain(), ['1 2 → -'], false],
  ['choosing a country offers its cities', chain(france), ['1 2 → 1', '3 4 → -'], false],
  ['choosing a city completes the selection', chain(france, paris), ['1 2 → 1', '3 4 → 3'], true],
  ['a city in another country is not shown', chain(france, madrid), ['1 2 → 1', '3 4 → -'], false],
  ['a country without cities completes the selection', chain(spain), ['1 2 → 2', ' → -'], true],
])('the chosen country decides which cities the user can choose: %s', (_behaviour, levels, expected, complete) => {
  expect(levels.map(({ tags, shown }) => `${ids(tags)} → ${shown?.tagId ?? '-'}`)).toEqual(expected);
  expect(isComplete(levels, 2)).toBe(complete);
  // " → -" stands for a level with no options and nothing shown, which is the childless case.
  expect(isChildless(levels, 2)).toBe(expected[1] === ' → -');
});

// In the last row the user has tag 7, which enableForTagIds asks for, but also tag 8: a match in
// disableForTagIds is enough to lock the step.
test.each([
  [{}, ['7'], false],
  [{ disableForTagIds: ['7'] }, ['7'], true],
  [{ disableForTagIds: ['7'] }, ['8'], false],
  [{ enableForTagIds: ['7'] }, ['7'], false],
  [{ enableForTagIds: ['7'] }, ['8'], true],
  [{ enableForTagIds: ['7'], disableForTagIds: ['8'] }, ['7', '8'], true],
])(
  'an onboarding step is read-only for users with a tag in disableForTagIds or, if enableForTagIds is set, without any of its tags: rule %j, user’s tags %j, read-only %s',
  (lock, saved, locked) => {
    expect(isLocked(lock, saved)).toBe(locked);
  },
);

test.each([
  [3, '1 2 3 5'],
  [0, '1 2 3 4 5'],
  [undefined, '1 2 3 4 5'],
])(
  'a selected tag is always shown, even beyond the maximum number of listed tags: limit %s, shown tags %s',
  (displayMax, shown) => {
    // With a limit of 3, indexes 0 to 2 pass, tag 4 is dropped and tag 5 stays because it is
    // selected.
    const tags = ['1', '2', '3', '4', '5'].map((id) => tag(id, 'brands'));
    expect(ids(visibleTags(tags, new Set(['5']), displayMax))).toBe(shown);
  },
);

test('tags are sorted by id as strings, not as numbers', () => {
  expect(ids(sortById([tag('9', 'a'), tag('10', 'a')]))).toBe('10 9');
});

test('the chosen city’s image stays in the background when the country changes, until another city is chosen', () => {
  const withPicture = { ...paris, pic: 'paris.jpg' };
  const ofCity = nextBackground(NO_BACKGROUND, 1, withPicture);
  expect(ofCity.uri).toBe('paris.jpg');
  // toBe checks that the very same object comes back, which lets React skip the state update.
  expect(nextBackground(ofCity, 0, { ...spain, pic: 'spain.jpg' })).toBe(ofCity);
  expect(nextBackground(ofCity, 1, undefined)).toBe(ofCity);
  // Lyon has no image and is at the same level as the current picture, so Paris's image is removed
  // rather than kept for the wrong city.
  expect(nextBackground(ofCity, 1, lyon)).toBe(NO_BACKGROUND);
});
