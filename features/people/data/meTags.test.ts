import type { UnknownAction } from 'redux';
import { actions, type ChosenTag, initialState, type MeTag, reducer, selectors } from './meTags';

const saved = (tagId: string, clusterId: string, clusterDeepness: number | string = 0): MeTag => ({
  tagId,
  clusterId,
  clusterDeepness,
  title: tagId,
  clusterParentId: '9',
  clusterName: '',
});
const chosen = (tagId: string, clusterId: string | number = '2'): ChosenTag => ({ tagId, clusterId });

/** Applies actions to a user with saved tags. Returns "6 / 5" if the next save adds tag 6 and deletes tag 5. */
function pending(...steps: UnknownAction[]) {
  const tags = [saved('3', '2'), saved('4', '2'), saved('5', '1')];
  const state = [actions.loadTagsSuccess(tags), ...steps].reduce(reducer, initialState);
  return [Object.keys(state.currentAddSelection), Object.keys(state.currentDeleteSelection)].map(String).join(' / ');
}

test.each<[string, UnknownAction[], string]>([
  [
    'selecting a deselected tag again leaves nothing to save',
    [actions.removeTag(chosen('5')), actions.addTag(chosen('5'))],
    ' / ',
  ],
  [
    'deselecting a newly selected tag leaves nothing to save',
    [actions.addTag(chosen('6')), actions.removeTag(chosen('6'))],
    ' / ',
  ],
  ['one tag replaces another', [actions.replaceTag(chosen('6'), chosen('5'))], '6 / 5'],
  [
    'an exclusive selection, as of a country, deselects the other countries',
    [actions.addOneTagInCluster(chosen('7'))],
    '7 / 3,4',
  ],
  [
    'an exclusive selection of a saved tag cancels its removal',
    [actions.addOneTagInCluster(chosen('7')), actions.addOneTagInCluster(chosen('3'))],
    ' / 4',
  ],
  ['a numeric cluster id does not match a string id', [actions.addOneTagInCluster(chosen('7', 2))], '7 / '],
  ['tags without a parent are not treated as siblings', [actions.addOneChildTag(chosen('7'))], '7 / '],
])('selecting and deselecting tags changes what the next save adds and removes: %s', (_behaviour, steps, expected) => {
  expect(pending(...steps)).toBe(expected);
});

test('when an onboarding step saves its tags again, only tags that are no longer selected are removed', () => {
  const tags = [saved('11', '1', '2'), saved('12', '1', 2), saved('13', '1', 1)];
  const steps = [
    actions.loadTagsSuccess(tags),
    actions.addTagsToKeep(chosen('12')),
    actions.addTagsToKeep(),
    actions.clearByDeepnesses([2]),
  ];
  const root = { meTags: steps.reduce(reducer, initialState) };
  expect(selectors.tagIds(root)).toEqual(['12', '13']);
  expect(selectors.hasTagsToSave(root)).toBe(false);
});
