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

/** Applies actions to a user who has saved 3 and 4 of cluster 2 and 5 of cluster 1; tells what is to add and to delete. */
function pending(...steps: UnknownAction[]) {
  const tags = [saved('3', '2'), saved('4', '2'), saved('5', '1')];
  const state = [actions.loadTagsSuccess(tags), ...steps].reduce(reducer, initialState);
  return [Object.keys(state.currentAddSelection), Object.keys(state.currentDeleteSelection)].map(String).join(' / ');
}

test.each<[string, UnknownAction[], string]>([
  [
    'a removal is taken back by choosing the tag again',
    [actions.removeTag(chosen('5')), actions.addTag(chosen('5'))],
    ' / ',
  ],
  [
    'an addition is taken back by removing the tag',
    [actions.addTag(chosen('6')), actions.removeTag(chosen('6'))],
    ' / ',
  ],
  ['one tag replaces another', [actions.replaceTag(chosen('6'), chosen('5'))], '6 / 5'],
  ['the only tag of a cluster pushes the others out', [actions.addOneTagInCluster(chosen('7'))], '7 / 3,4'],
  [
    'and a saved one comes back in its place',
    [actions.addOneTagInCluster(chosen('7')), actions.addOneTagInCluster(chosen('3'))],
    ' / 4',
  ],
  ['a cluster id of another kind is another cluster', [actions.addOneTagInCluster(chosen('7', 2))], '7 / '],
  ['tags without a parent are no siblings', [actions.addOneChildTag(chosen('7'))], '7 / '],
])('%s', (_behaviour, steps, expected) => {
  expect(pending(...steps)).toBe(expected);
});

test('a step that starts afresh drops its saved tags, but not the ones it shows', () => {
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
