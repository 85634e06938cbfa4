import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import * as app from '@/src/state/app';
import { NO_INTERNET } from '@/src/state/network';
import * as me from './me';
import * as meProfile from './meProfile';
import * as meTags from './meTags';
import * as tagsRef from './tagsRef';
import * as users from './users';

const backend = shareBackend();
const alice = shareApp(backend);

const request = (name: string) => alice.read(app.selectors.request, name);
const done = (...names: string[]) => alice.until(() => names.every((name) => request(name).done));
const operations = async (name: string) => (await backend.received()).filter((arrival) => arrival.name === name);

test('the user sees soon after the start which of their contacts are there', async () => {
  await alice.until(({ users: { userStatus } }) => Object.keys(userStatus).length > 30);
});

test('a null profile loads as an empty one', async () => {
  await done('load profile');
  await backend.failNext('GetMeProfile', { status: 200, body: { data: { me: { profile: null } } } });
  alice.dispatch(meProfile.actions.requestLoadProfile());
  await done('load profile');
  expect([request('load profile').success, alice.read(meProfile.selectors.profile)]).toEqual([true, {}]);

  alice.dispatch(meProfile.actions.requestLoadProfile());
  await alice.until(() => alice.read(meProfile.selectors.profile).firstName);
});

test('two saves of the profile are both made, and leave the other fields as they are', async () => {
  alice.dispatch(meProfile.actions.requestUpdateProfile({ city: 'Lille' }, 'city'));
  alice.dispatch(meProfile.actions.requestUpdateProfile({ resume: 'New here.' }, 'resume'));
  await done('city', 'resume');
  expect(alice.read(meProfile.selectors.profile)).toMatchObject({
    userId: '1',
    firstName: 'Alice',
    city: 'Lille',
    resume: 'New here.',
  });

  await backend.failNext('UpdateMeProfile', { message: 'no' });
  alice.dispatch(meProfile.actions.requestUpdateProfile({ city: 'Nice' }, 'refused'));
  await done('refused');
  expect([request('refused').fail, alice.read(meProfile.selectors.profile).city]).toEqual([true, 'Lille']);
});

test('a choice of tags is saved; when its reload fails, it can be saved again', async () => {
  const [first] = alice.read(meTags.selectors.tags);
  alice.dispatch(meTags.actions.removeTag(first!));
  await backend.failNext('GetMeTags', { message: 'no' });
  alice.dispatch(meTags.actions.requestSaveTags('first'));
  await done('first');
  expect([request('first').fail, alice.read(meTags.selectors.hasTagsToSave)]).toEqual([true, true]);

  alice.dispatch(meTags.actions.requestSaveTags('second'));
  await done('second');
  expect([request('second').success, alice.read(meTags.selectors.hasTagsToSave)]).toEqual([true, false]);
  expect(alice.read(meTags.selectors.tagIds)).not.toContain(first!.tagId);
});

test('what has been saved stays when an older answer comes after it', async () => {
  const [tag] = alice.read(meTags.selectors.tags);
  await backend.lagNext('GetMeProfile', 600);
  await backend.lagNext('GetMeTags', 600);
  alice.dispatch(meProfile.actions.requestLoadProfile());
  alice.dispatch(meTags.actions.requestLoadTags());
  await alice.until(() => !request('load profile').done && !request('load meTags').done);
  alice.dispatch(meProfile.actions.requestUpdateProfile({ city: 'Metz' }, 'late city'));
  alice.dispatch(meTags.actions.removeTag(tag!));
  alice.dispatch(meTags.actions.requestSaveTags('late tags'));
  await done('late city', 'late tags', 'load profile', 'load meTags');
  expect(alice.read(meProfile.selectors.profile).city).toBe('Metz');
  expect(alice.read(meTags.selectors.tagIds)).not.toContain(tag!.tagId);
});

test('the search pages through the people, and a late answer to an older text is dropped', async () => {
  const answered = (text: string) =>
    alice.until(() => alice.read(users.selectors.search) === text && !alice.read(users.selectors.loading));
  const names = () => alice.read(users.selectors.result).map(({ profile }) => profile!.firstName!);

  alice.dispatch(users.actions.requestSearchUsers('mar'));
  await answered('mar');
  const [firstPage] = [alice.read(users.selectors.resultIds)];
  alice.dispatch(users.actions.requestSearchUsers('mar'));
  await answered('mar');
  expect(firstPage).toHaveLength(30);
  expect(alice.read(users.selectors.resultIds).slice(0, 30)).toEqual(firstPage);
  expect(new Set(alice.read(users.selectors.resultIds)).size).toBeGreaterThan(30);

  await backend.delayNext('SearchUsers', 300);
  alice.dispatch(users.actions.requestSearchUsers('theo'));
  alice.dispatch(users.actions.requestSearchUsers('emma'));
  await answered('emma');
  await new Promise((soon) => setTimeout(soon, 400));
  expect(names().every((name) => name === 'Emma')).toBe(true);

  alice.dispatch(users.actions.requestSearchUsers('alice adviser'));
  await answered('alice adviser');
  expect([names(), alice.read(users.selectors.endReached)]).toEqual([[], true]);

  // Without a network it goes on searching, and does not say that there is nobody.
  alice.device.connect(false);
  await backend.failNext('SearchUsers', 'cut', { times: 100 });
  alice.dispatch(users.actions.requestSearchUsers('theo trainer'));
  await alice.until(() => alice.sent(app.actions.setBannerConfig).some(({ config }) => config?.text === NO_INTERNET));
  expect(alice.read(users.selectors.loading)).toBe(true);
  await backend.clear();
  alice.device.connect(true);
  await answered('theo trainer');
  expect(names()).toEqual(['Theo']);
});

test('people who are asked for at the same time all arrive, each of them once', async () => {
  alice.dispatch(users.actions.requestLoadUsers(['2', '3']));
  alice.dispatch(users.actions.requestLoadUsers(['4']));
  const isThere = (userId: string) => !alice.read(users.selectors.user, userId).notLoaded;
  await alice.until(() => ['2', '3', '4'].every(isThere));
  await backend.clear();
  alice.dispatch(users.actions.requestLoadUsers(['4', '5000']));
  await alice.until(() => isThere('5000'));
  expect((await operations('loadUsers')).map(({ content }) => content)).toMatchObject([
    { userIds: ['5000'], count: 1 },
  ]);
});

test("a person's page gets the configured fields and their tags", async () => {
  alice.dispatch(users.actions.requestLoadMoreInfosUser('2'));
  await alice.until(() => alice.read(users.selectors.user, '2').tags);
  expect(alice.read(users.selectors.user, '2')).toMatchObject({
    profile: { firstName: 'Theo', city: 'Lyon' },
    shortBio: expect.stringContaining('Trainer'),
  });
  expect(alice.read(users.selectors.userTemplate)).toBeDefined();
});

test('somebody who is not there any more and a page that could not be loaded are told apart', async () => {
  const load = async () => {
    alice.dispatch(users.actions.requestLoadMoreInfosUser('99999'));
    await done(users.loadPerson('99999'));
    return alice.read(app.selectors.listState, users.loadPerson('99999'), true);
  };
  await backend.failNext('moreInfosUser', { message: 'no' });
  expect(await load()).toBe('failed');
  expect(await load()).toBe('complete');
  expect(alice.read(users.selectors.user, '99999').notLoaded).toBeTruthy();

  // Old conversations still name them.
  for (const userId of ['99998', '99999'])
    alice.dispatch(users.actions.addUser({ userId, profile: { firstName: 'Old', lastName: 'Friend' } }));
  expect(await load()).toBe('complete');
  expect(alice.read(users.selectors.user, '99999')).toMatchObject({ profile: { firstName: 'Old' }, hasLeft: true });

  alice.dispatch(users.actions.personLeft('2'));
  alice.dispatch(users.actions.requestLoadUsers(['2', '99998'], true));
  await alice.until(() => alice.read(users.selectors.user, '99998').hasLeft);
  expect(alice.read(users.selectors.user, '2').hasLeft).toBe(false);
});

test('the search filters are built from the tags of their clusters', async () => {
  await backend.delayNext('TagsRef', 50);
  alice.dispatch(users.actions.getSearchFilters());
  await alice.until(() => alice.read(users.selectors.filtersGroupsIds).length > 0);
  const [clusterId] = alice.read(users.selectors.filtersGroupsIds);
  alice.dispatch(users.actions.setGroupFilter(clusterId!));
  expect(alice.read(users.selectors.allValidTags).length).toBeGreaterThan(1);
});

test('the children of a tag are listed under it as they were asked for', async () => {
  alice.dispatch(tagsRef.actions.requestLoadChildrenTags('101', 1));
  const list = tagsRef.createChildSelector();
  await alice.until(() => alice.read(list, '101').length > 0);
  expect(alice.read(list, '101').map(({ title }) => title)).toContain('Paris');
});

test('a password is changed only for who knows the old one', async () => {
  const outcome = async (old: string, next: string) => {
    alice.dispatch(me.actions.resetChangePassword());
    alice.dispatch(me.actions.requestChangePassword(old, next));
    await alice.until(() => alice.read(me.selectors.messageChangePassword) !== '');
    return alice.read(me.selectors.messageChangePassword);
  };
  expect(await outcome('guess', 'Another1!')).not.toBe('DONE');
  expect(await outcome('Lumacrest1!', 'Another1!')).toBe('DONE');
});
