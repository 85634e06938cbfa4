import * as answerPermissions from './answerPermissions';
import { buildForm, readRules } from './documentRules';

const { actions, reducer, selectors } = answerPermissions;

const PAIR = {
  type: 'toggle',
  clusterId: '2',
  tagsAll: { query: 'all', title: 'All countries', initValue: true },
  tagsMe: { tagId: '101', query: 'my', title: 'France', initValue: false },
};
const SHOPS = { title: 'Shops', clusterId: '4', tagMask: '101' };

const formOf = (rules: unknown) => {
  const read = readRules(JSON.stringify(rules));
  const tags = read.map(({ tagMask }) => (tagMask ? [{ tagId: '401', title: 'Opéra' }] : []));
  return reducer(undefined, actions.setPermissionsItems(buildForm(read, tags)));
};
const shownIn = (state: answerPermissions.AnswerPermissionsState) => {
  const root = { answerPermissions: state };
  return { ...selectors.access(root), shown: selectors.groups(root).flatMap(({ items }) => items) };
};

test('an answer is for all or for one’s own group, never for both; what belongs to the group shows with it', () => {
  // The group may stand before the pair that it depends on.
  let form = formOf([SHOPS, PAIR]);
  expect(shownIn(form)).toEqual({ access: 'public', rule: 'all', clusterId: '2', shown: ['all', '101'] });
  form = reducer(form, actions.updateToogle('all', false));
  expect(shownIn(form)).toEqual({ access: 'public', rule: 'my', clusterId: '2', shown: ['401', 'all', '101'] });
  form = reducer(form, actions.updateToogle('401', true));
  form = reducer(form, actions.updateToogle('101', false));
  expect(shownIn(form)).toMatchObject({ rule: 'all', shown: ['all', '101'] });
});

test.each([['""'], ['no rules'], ['{"a": 1}'], ['[null, 7]']])('rules like %s leave nothing to choose, whatever an earlier answer had', (text) => {
  const form = reducer(formOf([PAIR]), actions.setPermissionsItems(buildForm(readRules(text), [])));
  expect(shownIn(form)).toEqual({ access: 'public', rule: 'noRule', clusterId: '0', shown: [] });
  expect(selectors.hasChoice({ answerPermissions: form })).toBe(false);
});
