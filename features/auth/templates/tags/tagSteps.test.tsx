/*
 * Runs the tag steps against a store that is prepared through the before actions, with appendTags
 * supplying the options and loadTagsSuccess the user's saved tags. The tests act through the
 * screen or dispatch with happen, then compare the dispatched payloads. Saving is checked by its
 * requests; where a reply matters, the test dispatches the request's start and success itself.
 */
import { screen } from '@testing-library/react-native';
import * as onboarding from '@/features/auth/data/onboarding';
import OnboardingMoreTagsScreen from '@/features/auth/OnboardingMoreTagsScreen';
import * as meTags from '@/features/people/data/meTags';
import * as tagsRef from '@/features/people/data/tagsRef';
import { showStep } from '@/src/app/testing/showStep';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as navigation from '@/src/state/navigation';
import SelectMultiTagsTextTemplate from './SelectMultiTagsTextTemplate';
import SelectSingleTagTemplate from './SelectSingleTagTemplate';
import SelectThreeTagsTemplate from './SelectThreeTagsTemplate';

const { nextStep, resetStepData } = onboarding.actions;
const button = (name: string) => screen.getByRole('button', { name });
const tag = (tagId: string, title: string, clusterId = '1', parentTagId?: string) => ({
  tagId,
  title,
  clusterId,
  parentTagId,
});
/**
 * Marks tags as already saved for the user. The added cluster fields only complete the shape that
 * loadTagsSuccess takes.
 */
const saved = (...tags: readonly ReturnType<typeof tag>[]) =>
  meTags.actions.loadTagsSuccess(
    tags.map((one) => ({ ...one, clusterParentId: '', clusterName: '', clusterDeepness: 0 })),
  );
const roles = [tag('7', 'Adviser'), tag('8', 'Trainer')];
const role = { datas: { label: 'Role' }, metas: { clusterId: '1' } };

test('a previously saved tag is preselected, and Continue keeps it', async () => {
  const { user, payloadsOf } = await showStep(SelectSingleTagTemplate, {
    ...role,
    before: [tagsRef.actions.appendTags(roles), saved(roles[1]!)],
  });
  expect(screen.getByRole('combobox', { name: 'Role, Trainer' })).toBeTruthy();
  await user.press(button('continue'));
  // Nothing was picked in this test, so the kept tag comes from the saved selection.
  expect(payloadsOf(meTags.actions.addTagsToKeep).map(({ tag: kept }) => kept?.tagId)).toEqual(['8']);
  expect(payloadsOf(resetStepData)).toEqual([
    { nextAction: meTags.actions.requestSaveTags('saveTags1'), skipReset: true },
  ]);
});

test('a read-only onboarding step shows the saved tag, and the user can continue', async () => {
  // Tag 9 belongs to cluster 2, not to the step's own cluster: the lock looks at all of the user's
  // saved tags.
  const metas = { ...role.metas, disableForTagIds: ['9'] };
  await showStep(SelectSingleTagTemplate, {
    ...role,
    metas,
    before: [saved(tag('8', 'Trainer'), tag('9', 'Head office', '2'))],
  });
  // No options were loaded. The name "Trainer" is available because the placeholder of a locked
  // step uses the saved tag of the step's cluster.
  expect(screen.getByRole('combobox', { name: 'Role, Trainer', disabled: true })).toBeTruthy();
  expect(screen.getByRole('button', { name: 'continue', disabled: false })).toBeTruthy();
});

test('in the onboarding step for a single tag, every user can choose a tag, whatever enableForTagIds says', async () => {
  await showStep(SelectSingleTagTemplate, {
    ...role,
    metas: { ...role.metas, enableForTagIds: ['9'] },
    before: [tagsRef.actions.appendTags(roles)],
  });
  // This user has no tags, so the selector would be disabled if the step applied enableForTagIds.
  expect(screen.getByRole('combobox', { disabled: false })).toBeTruthy();
});

test('the Continue button saves new tags together with the earlier ones, and all stay checked during the save', async () => {
  // France is in cluster 2. It is saved as well, but must not appear among the tags that this step
  // keeps.
  const before = [tagsRef.actions.appendTags(roles), saved(roles[0]!, tag('20', 'France', '2'))];
  const { user, happen, payloadsOf } = await showStep(SelectMultiTagsTextTemplate, {
    datas: { continue: 'Go on' },
    metas: { clusterId: '1', minSelectionRequired: 1 },
    before,
  });
  await user.press(screen.getByRole('checkbox', { name: 'Trainer' }));
  await user.press(button('Go on'));
  expect(payloadsOf(meTags.actions.addTagsToKeep).map(({ tag: kept }) => kept?.tagId)).toEqual(['7', '8']);
  // Clears the cluster's tags from the store, as in the middle of a save. Both chips must stay
  // checked, or the user would see the choices vanish.
  await happen(meTags.actions.clearByClusterIds(['1']));
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(2);
});

test('an onboarding step that was opened offline loads its tags when the network returns', async () => {
  const { happen, payloadsOf } = await showStep(SelectSingleTagTemplate, {
    ...role,
    before: [network.actions.networkIsOffline()],
  });
  // The effect depends on the connection, so going online below is enough to trigger the one
  // request.
  expect(payloadsOf(tagsRef.actions.requestLoadCluster)).toEqual([]);
  await happen(network.actions.networkIsOnline());
  expect(payloadsOf(tagsRef.actions.requestLoadCluster)).toHaveLength(1);
});

describe('cascading country and city selectors', () => {
  // Countries are in cluster 2 and Lyon is in cluster 3. Lyon is tied to France by its parent id
  // of 1, not by its cluster.
  const [france, spain, lyon] = [tag('1', 'France', '2'), tag('2', 'Spain', '2'), tag('3', 'Lyon', '3', '1')];
  const step = { datas: { fields: [{ label: 'Country' }, { label: 'City' }] }, metas: { clusterId: '2', deepness: 2 } };
  const before = [tagsRef.actions.appendTags([france!, spain!, lyon!]), saved(france!, lyon!)];
  // Returns null when no selector has that name, so the same helper serves for finding and for
  // checking.
  const place = (name: string) => screen.queryByRole('combobox', { name });

  test('choosing another country clears the city and loads that country’s cities', async () => {
    const { user, payloadsOf } = await showStep(SelectThreeTagsTemplate, { ...step, before });
    expect(place('City, Lyon')).toBeTruthy();
    await user.press(place('Country, France')!);
    await user.press(screen.getByRole('menuitem', { name: 'Spain' }));
    // Lyon belongs to France, so it has to go once Spain is chosen; otherwise a city of the former
    // country would remain selected.
    expect(payloadsOf(meTags.actions.removeTag).map(({ tag: removed }) => removed.tagId)).toEqual(['3']);
    // The first request is for the cities of France, the saved country, and the second follows the
    // choice of Spain.
    expect(payloadsOf(tagsRef.actions.requestLoadChildrenTags).map(({ parentTagId }) => parentTagId)).toEqual([
      '1',
      '2',
    ]);
  });

  test('returning to the country and city step discards unsaved choices', async () => {
    const { happen, change } = await showStep(SelectThreeTagsTemplate, { ...step, before });
    // Puts Spain in the selection without saving it, so there is something to discard when the
    // step regains focus.
    await happen(meTags.actions.addOneTagInCluster(spain!));
    expect(place('Country, Spain')).toBeTruthy();
    await change({ isFocused: false });
    await change({ isFocused: true });
    expect(place('City, Lyon')).toBeTruthy();
  });
});

test('Continue requires the minimum number of tags, and the next onboarding step opens once they are saved', async () => {
  // With two roles and a displayMax of 1, one role is hidden at first, yet both are needed to
  // continue.
  const metas = { clusterId: '1', displayMax: 1, minSelectionRequired: 2 };
  const datas = { continue: 'Go on', showMore: 'More' };
  const { user, happen, payloadsOf } = await showStep(SelectMultiTagsTextTemplate, {
    datas,
    metas,
    before: [tagsRef.actions.appendTags(roles)],
  });
  expect(screen.getAllByRole('checkbox')).toHaveLength(1);
  await user.press(button('More'));
  // The full list receives the step's own texts and settings, so it works with the same cluster
  // and minimum.
  expect(payloadsOf(navigation.actions.push)).toEqual([
    { routeName: 'onboardingMoreTags', params: { datas, metas, routes: {} } },
  ]);

  await user.press(screen.getByRole('checkbox', { name: 'Adviser' }));
  await user.press(button('Go on'));
  // One tag is chosen and two are required, so pressing Continue has dispatched nothing.
  expect(payloadsOf(resetStepData)).toEqual([]);
  // Trainer has no checkbox to press yet, so it is chosen by an action. Being selected then makes
  // it visible despite the limit.
  await happen(meTags.actions.addTag(roles[1]!));
  expect(screen.getAllByRole('checkbox')).toHaveLength(2);
  await user.press(button('Go on'));
  expect(payloadsOf(resetStepData)).toEqual([
    { nextAction: meTags.actions.requestSaveTags('saveTags1'), skipReset: false },
  ]);

  // The name must equal the one given to requestSaveTags above, since the step waits for that
  // request. Saving has to start before it can succeed.
  await happen(app.actions.startRequest('saveTags1'));
  await happen(app.actions.setRequestSuccess('saveTags1'));
  expect(payloadsOf(nextStep)).toHaveLength(1);
});

test('on the screen that lists all roles, the user must select a role: other saved tags, such as a country, do not count', async () => {
  const route = {
    key: '',
    name: '',
    params: { datas: { continue: 'Go on' }, metas: { clusterId: '1', minSelectionRequired: 1 } },
  };
  // Wraps the screen in a component because showStep supplies the props of a step, whereas this
  // screen takes a route.
  const FullList = () => <OnboardingMoreTagsScreen route={route} navigation={{} as never} />;
  const { user, payloadsOf } = await showStep(FullList, {
    before: [tagsRef.actions.appendTags(roles), saved(tag('20', 'France', '2'))],
  });
  // France is saved, but it is in cluster 2, so the number of chosen roles is still 0 and the
  // minimum of 1 is not met.
  await user.press(button('Go on'));
  expect(payloadsOf(meTags.actions.requestSaveTags)).toEqual([]);
  await user.press(screen.getByRole('checkbox', { name: /Trainer/ }));
  await user.press(button('Go on'));
  // This screen dispatches requestSaveTags itself; in the steps above, the same action travels as
  // the nextAction of resetStepData.
  expect(payloadsOf(meTags.actions.requestSaveTags)).toEqual([{ requestName: 'saveTags1' }]);
});
